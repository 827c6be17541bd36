import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { applyLeaderboardFilters } from "../../backtest/boards/applyLeaderboardFilters";
import { SORT_COPY, TAB_LABELS } from "../../backtest/boards/boardTexts";
import { DEFAULT_FIT_SYMBOL, LEADERBOARD_TABS } from "../../backtest/boards/leaderboardQuery";
import { rankTab } from "../../backtest/boards/rankTab";
import { useBacktestSummary } from "../../backtest/useBacktestSummary";
import { useSymbolRegime } from "../../market/regime/useSymbolRegime";
import type { CanonicalSymbol } from "../../market/symbols";
import { joinSentences } from "../../messages/joinSentences";
import { useLinkedQuery } from "../../platform/router/useLinkedQuery";
import { ButtonGroup, Heading, HeldRoom, InTurn, pageSheets, useSheet } from "../../ui";
import { BacktestBoard } from "./BacktestBoard";
import { BacktestSourceBar } from "./BacktestSourceBar";
import { Filters } from "./Filters";
import { FitHeader } from "./FitHeader";
import { LEADERBOARD_LINK } from "./leaderboardLink";
import { PresetDetail } from "./PresetDetail";
import { PresetList } from "./PresetList";
import { SimBotsBoard } from "./SimBotsBoard";

/** The official presets by how they did or how they suit a market, and the user's bots by result. */
export function LeaderboardScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { view, show } = useLinkedQuery(LEADERBOARD_LINK);
  const { kind, engine, style, source, fitSymbol, capital } = view;
  const isFit = kind === "fit";
  const isFiltered = engine !== "all" || style !== "all";

  const summary = useBacktestSummary(source);
  const rows = summary?.rows ?? NO_ROWS;
  const regime = useSymbolRegime(fitSymbol, isFit);
  const ranked = rankTab(kind, rows, fitSymbol, regime);
  const entries = applyLeaderboardFilters(ranked, { kind, engine, style });

  const [detail, setDetail] = useState<{ presetId: string; symbol: CanonicalSymbol } | null>(null);
  const detailed = summary && entries.find(({ presetId }) => presetId === detail?.presetId);
  if (detail && !detailed) setDetail(null);

  /** Shows the page from its top, where the list begins. */
  const showList = (change: Partial<typeof view>) => show(change, { scroll: true });
  const clearFilters = () => showList({ engine: "all", style: "all" });

  return (
    <View testID="leaderboard-page" style={[page.content, styles.page]}>
      <Heading ofPage title={t("leaderboard.pageTitle")} subtitle={t("leaderboard.pageIntro")} />
      <Text style={page.smallPrint}>{t("leaderboard.simulatedSource")}</Text>
      <BacktestSourceBar
        load={summary}
        source={source}
        onChange={(next) => show({ source: next })}
      />
      <View style={styles.board}>
        <ButtonGroup
          kind="tabs"
          look="filled"
          columns={3}
          label={t("leaderboard.pageTitle")}
          options={LEADERBOARD_TABS.map((id) => ({ id, label: t(TAB_LABELS[id]) }))}
          value={kind}
          onChange={(next) => showList({ kind: next })}
          testPrefix="tab"
        />
        {isFit && (
          <FitHeader
            symbol={fitSymbol}
            regime={regime}
            onSymbol={(next) => show({ fitSymbol: next })}
          />
        )}
        <Text style={page.smallPrint}>
          {joinSentences(
            isFit ? t("leaderboard.sortFit", { symbol: fitSymbol }) : t(SORT_COPY[kind]),
            t("leaderboard.figuresNote"),
          )}
        </Text>
        <Filters
          engine={engine}
          style={style}
          onChange={showList}
          onClear={isFiltered ? clearFilters : null}
        />
        <HeldRoom held={summary === undefined} room={2500}>
          <PresetList
            summary={summary}
            entries={entries}
            kind={kind}
            source={source}
            fitSymbol={isFit ? fitSymbol : undefined}
            capital={capital}
            onClear={isFiltered ? clearFilters : null}
            onDetail={(presetId) =>
              setDetail({ presetId, symbol: isFit ? fitSymbol : DEFAULT_FIT_SYMBOL })
            }
          />
        </HeldRoom>
      </View>
      <InTurn atOnce={0}>
        <BacktestBoard load={summary} view={view} onChange={show} />
        <SimBotsBoard />
        <View style={page.rule} />
        <Text style={page.smallPrint}>{t("leaderboard.disclaimer")}</Text>
      </InTurn>
      {detail && detailed && (
        <PresetDetail
          entry={detailed}
          rows={rows}
          source={source}
          symbol={detail.symbol}
          capital={capital}
          onSymbol={(symbol) => setDetail({ ...detail, symbol })}
          onClose={() => setDetail(null)}
        />
      )}
    </View>
  );
}

const NO_ROWS: never[] = [];

const styles = StyleSheet.create({ page: { gap: 12 }, board: { gap: 8 } });
