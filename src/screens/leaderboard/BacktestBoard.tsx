import { useDeferredValue, useRef, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BtBoardQuery } from "../../backtest/boards/leaderboardQuery";
import { BT_SORTS, rankBacktestRows, TOP_SHOWN } from "../../backtest/boards/rankBacktestRows";
import type { BacktestResultsList } from "../../backtest/fetchBacktestList";
import { SYMBOL_OPTIONS } from "../../market/symbols";
import { joinSentences } from "../../messages/joinSentences";
import type { Answer } from "../../platform/requests/askAgain";
import {
  Btn,
  Heading,
  HeldRoom,
  InTurn,
  pageSheets,
  SelectField,
  StatePanel,
  usePageScroll,
  useShare,
  useSheet,
} from "../../ui";
import { BacktestRows } from "./BacktestRows";
import type { LeaderboardView } from "./leaderboardLink";

/** Enough for the last card of those that stay. */
const ROOM_ABOVE = 200;

interface BacktestBoardProps {
  load: Answer<BacktestResultsList>;
  view: LeaderboardView;
  onChange(change: Partial<BtBoardQuery>): void;
}

/** Every official preset on every market, ranked by one of its figures. */
export function BacktestBoard({ load, view, onChange }: BacktestBoardProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const half = useShare(45);
  const { sort, symbol, source, capital } = view;
  // What the presets above show too, they show first.
  const summary = useDeferredValue(load);
  const engine = useDeferredValue(view.engine);
  const style = useDeferredValue(view.style);
  const [showsAll, setShowsAll] = useState(false);
  const { bringIntoView } = usePageScroll();
  const toggle = useRef<View>(null);
  const rows = summary?.rows ?? [];
  const ranked = rankBacktestRows(rows, { sort, symbol, engine, style });
  const isFiltered = engine !== "all" || style !== "all";

  const board = { sort, source, capital };
  // All of them take a slow phone a while: they come in parts and change after the first ones, but go
  // at once.
  const others = useDeferredValue(
    showsAll && (
      <InTurn atOnce={0}>
        {chunks(ranked.slice(TOP_SHOWN), TOP_SHOWN).map((rows) => (
          <BacktestRows key={rows[0]?.rank} {...board} rows={rows} />
        ))}
      </InTurn>
    ),
  );

  function list() {
    if (summary === undefined) {
      return (
        <Text testID="lb-bt-loading" style={page.note}>
          {t("backtest.loading")}
        </Text>
      );
    }
    if (summary === null) {
      return (
        <StatePanel
          testID="lb-bt-unavailable"
          title={t("backtest.unavailable")}
          note={t("backtest.unavailableHint")}
        />
      );
    }
    if (ranked.length === 0) {
      return <StatePanel testID="lb-bt-empty" note={t("leaderboard.bt.empty")} />;
    }
    return (
      <View testID="lb-bt-list" style={styles.list}>
        <BacktestRows {...board} rows={ranked.slice(0, TOP_SHOWN)} />
        {showsAll && others}
      </View>
    );
  }

  return (
    <View testID="lb-bt" style={styles.board}>
      <View style={page.rule} />
      <Heading title={t("leaderboard.bt.title")} subtitle={t("leaderboard.bt.intro")} />
      <View style={styles.choices}>
        <View style={half}>
          <SelectField
            label={t("backtest.symbolLabel")}
            options={[{ value: "all", label: t("leaderboard.bt.symbolAll") }, ...SYMBOL_OPTIONS]}
            value={symbol}
            onChange={(next) => onChange({ symbol: next })}
            testID="lb-bt-symbol"
          />
        </View>
        <View style={half}>
          <SelectField
            label={t("leaderboard.bt.sortLabel")}
            options={BT_SORTS.map((value) => ({
              value,
              label: t(`leaderboard.bt.sort.${value}`),
            }))}
            value={sort}
            onChange={(next) => onChange({ sort: next })}
            testID="lb-bt-sort"
          />
        </View>
      </View>
      <Text style={page.smallPrint}>
        {joinSentences(
          t(`leaderboard.bt.sortNote.${sort}`),
          isFiltered && t("leaderboard.bt.filtersApply"),
        )}
      </Text>
      <HeldRoom held={summary === undefined} room={3450}>
        {list()}
      </HeldRoom>
      {ranked.length > TOP_SHOWN && (
        <View ref={toggle}>
          <Btn
            kind="link"
            size={14}
            label={
              showsAll
                ? t("leaderboard.bt.showTop", { count: TOP_SHOWN })
                : t("leaderboard.bt.showAll", { count: ranked.length })
            }
            onPress={() => {
              setShowsAll(!showsAll);
              // Most of what stands above it goes.
              if (showsAll) bringIntoView(toggle, ROOM_ABOVE);
            }}
            testID="lb-bt-show-all"
          />
        </View>
      )}
      <Text style={page.smallPrint}>{t("backtest.assumptions")}</Text>
    </View>
  );
}

/** A list in parts of some length. */
function chunks<T>(list: T[], length: number): T[][] {
  const parts = Math.ceil(list.length / length);
  return Array.from({ length: parts }, (_, at) => list.slice(at * length, (at + 1) * length));
}

const styles = StyleSheet.create({
  board: { gap: 12 },
  list: { gap: 8 },
  choices: { flexDirection: "row", flexWrap: "wrap", gap: 10 },
});
