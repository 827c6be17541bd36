import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { presetName } from "../../backtest/boards/boardTexts";
import { type LeaderboardTab, writeLeaderboardQuery } from "../../backtest/boards/leaderboardQuery";
import type { LeaderboardEntry } from "../../backtest/boards/rankPresetBoard";
import { pct, plainPct } from "../../backtest/figureTexts";
import { bg, figures, go, sentence, Tappable, text, themed, useColors, useSheet } from "../../ui";
import { formatOrDash } from "../../ui/format";
import { BoardColumns } from "./BoardColumns";
import { figureName } from "./BoardHead";
import { changeColor } from "./changeColor";

interface BoardRowProps {
  kind: LeaderboardTab;
  symbol: string;
  entry: LeaderboardEntry;
}

export function BoardRow({ kind, symbol, entry }: BoardRowProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const colors = useColors();
  const { presetId, strategyId, tier, fitScore, marketReturnPct } = entry;
  const medianReturn = entry.figures?.medianReturnPct;
  const best = entry.figures?.best;

  const marketNote = t("overview.board.marketReturn", { symbol, value: pct(marketReturnPct) });
  const bestNote =
    best && t("overview.presets.best", { symbol: best.symbol, value: pct(best.totalReturnPct) });
  const note = kind === "fit" ? marketNote : bestNote;
  const name = presetName(t, strategyId, tier);
  const figure =
    kind === "fit" ? formatOrDash(fitScore, (score) => `${Math.round(score)}`) : pct(medianReturn);
  const tone = kind === "fit" ? undefined : changeColor(colors, medianReturn);
  const drawdown = plainPct(entry.figures?.worstDrawdownPct);
  const spoken = [
    `${formatOrDash(entry.rank)}. ${name}`,
    `${figureName(t, kind, symbol)} ${figure}`,
    `${t("overview.board.drawdown")} ${drawdown}`,
    note,
  ];

  return (
    <Tappable
      testID={`hv2-board-row-${presetId}`}
      accessibilityRole="link"
      accessibilityLabel={spoken.filter(Boolean).join(", ")}
      onPress={() => go(writeLeaderboardQuery({ kind, engine: strategyId, style: tier }))}
      style={sheet.row}
    >
      <BoardColumns
        rank={<Rank rank={entry.rank} />}
        name={
          <>
            <Text style={sheet.name}>{name}</Text>
            {note && <Text style={sheet.note}>{note}</Text>}
          </>
        }
        figure={
          <Text
            testID={kind === "fit" ? "hv2-board-score" : "hv2-board-return"}
            style={[sheet.figure, tone && { color: tone }]}
          >
            {figure}
          </Text>
        }
        drawdown={
          <Text testID="hv2-board-dd" numberOfLines={1} style={sheet.drawdown}>
            {drawdown}
          </Text>
        }
      />
    </Tappable>
  );
}

/** Keeps a row's place in any font, and may say why it is empty. */
export function EmptyRow({ children }: { children?: string }) {
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.row}>
      <View aria-hidden>
        <BoardColumns
          name={
            <>
              <Text style={sheet.name}> </Text>
              <Text style={sheet.note}> </Text>
            </>
          }
          figure={<Text style={sheet.figure}> </Text>}
        />
      </View>
      <Text style={sheet.reason}>{children}</Text>
    </View>
  );
}

/** The first three places are a podium's. */
function Rank({ rank }: { rank: number | null }) {
  const sheet = useSheet(sheets);
  const medal = PODIUM[(rank ?? 0) - 1];
  return (
    <View style={[sheet.rank, medal && [sheet.medal, medal]]}>
      <Text
        testID="hv2-board-rank"
        maxFontSizeMultiplier={1.5}
        style={[sheet.rankText, medal && sheet.medalText]}
      >
        {formatOrDash(rank)}
      </Text>
    </View>
  );
}

const PODIUM = [
  bg("linear-gradient(135deg, #f0c860, #c08b2c)"),
  bg("linear-gradient(135deg, #c9ced6, #8f97a3)"),
  bg("linear-gradient(135deg, #dba57a, #a86a3d)"),
];

const sheets = themed((c, pick) => ({
  row: {
    justifyContent: "center",
    /** For a name of two lines and a note. */
    minHeight: 56,
    paddingVertical: 5,
    paddingHorizontal: 7,
    borderWidth: 1,
    borderColor: c.cardBorder,
    borderRadius: 8,
    backgroundColor: pick("rgba(17,22,28,0.6)", "rgba(255,255,255,0.7)"),
  },
  rank: {
    alignItems: "center",
    justifyContent: "center",
    width: 22,
    height: 22,
    borderWidth: 1,
    borderColor: pick("#343b45", "#dfe1e5"),
    borderRadius: 11,
  },
  medal: { borderWidth: 0 },
  rankText: text(11, pick("#aab0b9", "#8b8e95"), "700"),
  medalText: { color: "#ffffff" },
  reason: {
    ...sentence(12, c.textSecondary),
    position: "absolute",
    right: 7,
    left: 7,
    textAlign: "center",
  },
  name: { ...text(12, c.ink, "600"), lineHeight: 15 },
  note: { ...text(10, c.textSecondary), lineHeight: 13 },
  figure: { ...text(12, c.ink, "600"), ...figures },
  drawdown: { ...text(11, c.ink), ...figures },
}));
