import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import type { LeaderboardTab } from "../../backtest/leaderboardQuery";
import { rankFitBoard, rankPresetBoard } from "../../backtest/rankPresets";
import type { LoadState } from "../../backtest/useBacktestSummary";
import { presetsFor } from "../../bots/catalog";
import type { SymbolRegimeState } from "../../market/useSymbolRegime";
import { text, themed, useSheet } from "../../ui";
import { BoardColumns } from "./BoardColumns";
import { BoardRow, EmptyRow } from "./BoardRow";

const HOME_BOARD_ROWS = 5;

interface BoardListProps {
  kind: LeaderboardTab;
  /** The market of the fit tab. */
  symbol: string;
  regime: SymbolRegimeState;
  backtest: LoadState<BacktestResultsList>;
}

/** The first presets of a board, or why there are none. */
export function BoardList({ kind, symbol, regime, backtest }: BoardListProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  if (backtest.status === "loading") return <BoardNote>{t("backtest.loading")}</BoardNote>;
  if (backtest.status === "error") {
    return <BoardNote testID="hv2-board-unavailable">{t("backtest.unavailable")}</BoardNote>;
  }

  const fit = regime.status === "ready" ? regime.entry.fit : null;
  const entries =
    kind === "fit"
      ? rankFitBoard(backtest.data.rows, presetsFor(), fit, symbol)
      : rankPresetBoard(backtest.data.rows, presetsFor(), kind);
  const ranked = entries.filter((entry) => entry.rank !== null);
  const isAwaited = kind === "fit" && regime.status === "loading";
  if (ranked.length === 0 && (kind !== "fit" || isAwaited)) {
    return (
      <BoardNote testID="hv2-board-empty">
        {t(isAwaited ? "markets.regimeLoading" : "overview.presets.empty")}
      </BoardNote>
    );
  }

  const shown = ranked.length > 0 ? ranked : entries;
  return (
    <>
      {ranked.length === 0 && (
        <Text testID="hv2-board-empty" style={sheet.note}>
          {t("leaderboard.fit.unavailable", { symbol })}
        </Text>
      )}
      <View testID="hv2-board-list" style={sheet.list}>
        <View aria-hidden style={sheet.head}>
          <BoardColumns
            rank={<Text style={sheet.headText}>#</Text>}
            name={<Text style={sheet.headText}>{t("overview.board.preset")}</Text>}
            figure={
              <Text style={[sheet.headText, sheet.right]}>
                {kind === "fit"
                  ? t("leaderboard.fit.score", { symbol })
                  : t("leaderboard.medianReturn")}
              </Text>
            }
            drawdown={
              <Text style={[sheet.headText, sheet.right]}>{t("overview.board.drawdown")}</Text>
            }
          />
        </View>
        {shown.slice(0, HOME_BOARD_ROWS).map((entry) => (
          <BoardRow key={entry.presetId} kind={kind} symbol={symbol} entry={entry} />
        ))}
      </View>
    </>
  );
}

/** A list without presets, as high as a full one. */
function BoardNote({ testID, children }: { testID?: string; children: string }) {
  const sheet = useSheet(sheets);
  const places = Array.from({ length: HOME_BOARD_ROWS }, (_, place) => place);
  return (
    <View testID={testID} style={sheet.list}>
      <View style={sheet.head} />
      {places.map((place) => (
        <EmptyRow key={place}>{place === 2 ? children : undefined}</EmptyRow>
      ))}
    </View>
  );
}

const sheets = themed((c) => ({
  list: { gap: 4 },
  head: { justifyContent: "flex-end", height: 26, paddingHorizontal: 5 },
  headText: { ...text(10, c.textSecondary), lineHeight: 13 },
  /** Breaks into two lines. */
  right: { maxWidth: 60, textAlign: "right" },
  note: { ...text(12, c.textSecondary), lineHeight: 19, textAlign: "center" },
}));
