import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import type { SimSummary } from "../../bots/simulation/simSummary";
import { figures, pageSheets, text, themed, useSheet } from "../../ui";
import { formatSignedCurrency, formatSignedPct } from "../../ui/format";

interface Tile {
  key: string;
  label: string;
  /** Null while there is no figure. */
  value: string | null;
  sub?: string;
  tone?: number;
}

/** What a bot came to, in four figures. */
export function ResultTiles({ summary }: { summary: SimSummary | null }) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);

  // Without a position nothing floats, but the sums behind the figure may leave a trace.
  const floatingUsd = summary?.positions.length === 0 ? 0 : summary?.floatingUsd;
  const money = (usd: number | undefined) => ({
    value: usd === undefined ? null : formatSignedCurrency(usd, "USD", locale),
    tone: usd,
  });
  function trades({ trades: count, winRatePct }: SimSummary): string {
    const closed = t("simBot.tradesLine", { count });
    if (winRatePct === null) return closed;
    const winRate = t("simBot.winRate", { rate: `${winRatePct.toFixed(0)}%` });
    // A narrow tile breaks the line between the two, not within.
    return `${closed} · ${winRate.replaceAll(" ", "\u00a0")}`;
  }
  const rows: [Tile, Tile][] = [
    [
      {
        key: "cumulative",
        label: t("botDetail.cumulativePnl"),
        ...money(summary?.cumulativeUsd),
        sub: summary ? formatSignedPct(summary.cumulativePct) : undefined,
      },
      { key: "floating", label: t("botDetail.floatingPnl"), ...money(floatingUsd) },
    ],
    [
      {
        key: "realized",
        label: t("botDetail.realizedPnl"),
        ...money(summary?.realizedUsd),
        sub: summary ? trades(summary) : undefined,
      },
      {
        key: "drawdown",
        label: t("simBot.maxDrawdownPct"),
        value: summary && `${summary.maxDrawdownPct.toFixed(2)}%`,
        tone: summary ? -summary.maxDrawdownPct : 0,
      },
    ],
  ];

  return (
    <View style={page.panel}>
      {rows.map((tiles, row) => (
        <View key={tiles[0].key} style={[sheet.row, row > 0 && sheet.ruledAbove]}>
          {tiles.map(({ key, label, value, sub, tone = 0 }, column) => (
            <View
              key={key}
              testID={`sim-${key}-tile`}
              style={[sheet.tile, row > 0 && sheet.tall, column > 0 && sheet.ruledBefore]}
            >
              <Text style={sheet.label}>{label}</Text>
              <Text
                numberOfLines={1}
                adjustsFontSizeToFit
                style={[sheet.value, tone > 0 && sheet.gain, tone < 0 && sheet.loss]}
              >
                {value ?? "—"}
              </Text>
              {sub && <Text style={sheet.label}>{sub}</Text>}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const sheets = themed((c) => ({
  row: { flexDirection: "row" },
  ruledAbove: { borderTopWidth: 1, borderColor: c.borderSubtle },
  ruledBefore: { borderLeftWidth: 1, borderColor: c.borderSubtle },
  // As high as with all its figures, so that nothing moves when they come.
  tile: { flex: 1, minWidth: 0, minHeight: 92, gap: 4, padding: 14 },
  tall: { minHeight: 107 },
  label: { ...text(11, c.textSecondary), ...figures, lineHeight: 15 },
  value: { ...text(20, c.textPrimary, "600"), ...figures, lineHeight: 26 },
  gain: { color: c.gain },
  loss: { color: c.loss },
}));
