import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { LeaderboardTab } from "../../backtest/boards/leaderboardQuery";
import { rankTab } from "../../backtest/boards/rankTab";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import type { Answer } from "../../platform/requests/askAgain";
import { sentence, themed, useSheet } from "../../ui";
import { BoardHead } from "./BoardHead";
import { BoardRow, EmptyRow } from "./BoardRow";

/** The rows of the board. */
const PLACES = [1, 2, 3, 4, 5];

interface BoardListProps {
  kind: LeaderboardTab;
  /** The market of the fit tab. */
  symbol: string;
  regime: SymbolRegimeState;
  backtest: Answer<BacktestResultsList>;
}

/** The first presets of a board, or why there are none. */
export function BoardList({ kind, symbol, regime, backtest }: BoardListProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const head = <BoardHead kind={kind} symbol={symbol} />;

  /** A list without presets, as high as a full one. */
  const emptyList = (reason: string, testID?: string) => (
    <View testID={testID} style={sheet.list}>
      {head}
      {PLACES.map((place) => (
        <EmptyRow key={place}>{place === 3 ? reason : undefined}</EmptyRow>
      ))}
    </View>
  );
  if (backtest === undefined) return emptyList(t("backtest.loading"));
  if (backtest === null) {
    return emptyList(t("backtest.unavailable"), "hv2-board-unavailable");
  }

  const entries = rankTab(kind, backtest.rows, symbol, regime);
  const ranked = entries.filter((entry) => entry.rank !== null);
  if (ranked.length === 0 && kind !== "fit") {
    return emptyList(t("overview.presets.empty"), "hv2-board-empty");
  }
  if (ranked.length === 0 && regime.status === "loading") {
    return emptyList(t("markets.regimeLoading"), "hv2-board-empty");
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
        {head}
        {shown.slice(0, PLACES.length).map((entry) => (
          <BoardRow key={entry.presetId} kind={kind} symbol={symbol} entry={entry} />
        ))}
      </View>
    </>
  );
}

const sheets = themed((c) => ({
  list: { gap: 4 },
  note: { ...sentence(12, c.textSecondary), textAlign: "center" },
}));
