import { useLocale, useTranslations } from "use-intl";
import type { SimSummary } from "../../engine/simulation/simSummary";
import type { Translate } from "../../messages/catalogs";
import { changeTone, FigureTiles } from "../../ui";
import { formatOrDash, formatSignedCurrency, formatSignedPct } from "../../ui/format";

/** What a bot came to, in four figures. */
export function ResultTiles({ summary }: { summary: SimSummary | null }) {
  const t = useTranslations();
  const locale = useLocale();
  const drawdownPct = summary?.maxDrawdownPct;
  const money = (usd: number | undefined) => ({
    value: formatOrDash(usd, (known) => formatSignedCurrency(known, "USD", locale)),
    tone: changeTone(usd, "textPrimary"),
    size: 20,
  });
  return (
    <FigureTiles
      tiles={[
        {
          id: "sim-cumulative-tile",
          label: t("botDetail.cumulativePnl"),
          ...money(summary?.cumulativeUsd),
          note: summary ? formatSignedPct(summary.cumulativePct) : undefined,
          noteLines: 1,
        },
        {
          id: "sim-floating-tile",
          label: t("botDetail.floatingPnl"),
          ...money(summary?.floatingUsd),
        },
        {
          id: "sim-realized-tile",
          label: t("botDetail.realizedPnl"),
          ...money(summary?.realizedUsd),
          note: summary ? tradesText(t, summary) : undefined,
          noteLines: 2,
        },
        {
          id: "sim-drawdown-tile",
          label: t("simBot.maxDrawdownPct"),
          value: formatOrDash(drawdownPct, (pct) => `${pct.toFixed(2)}%`),
          tone: drawdownPct ? "loss" : "textPrimary",
          size: 20,
        },
      ]}
    />
  );
}

function tradesText(t: Translate, { trades, winRatePct }: SimSummary): string {
  const closed = t("simBot.tradesLine", { count: trades });
  if (winRatePct === null) return closed;
  const winRate = t("simBot.winRate", { rate: `${winRatePct.toFixed(0)}%` });
  // A narrow tile breaks the line between the two, not within.
  return `${closed} · ${winRate.replaceAll(" ", "\u00a0")}`;
}
