import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { backtestHref, parseBacktestQuery, writeBacktestQuery } from "../../backtest/backtestQuery";
import { CustomBacktest } from "../../backtest/custom/CustomBacktest";
import { CUSTOM_FIELDS } from "../../backtest/custom/customLimits";
import { datasetSource } from "../../backtest/datasets";
import { useBacktestResult } from "../../backtest/run/useBacktestResult";
import { useBacktestSummary } from "../../backtest/useBacktestSummary";
import type { EngineId } from "../../engine/catalog";
import { type LinkedPage, useLinkedQuery } from "../../platform/router/useLinkedQuery";
import {
  Heading,
  HeldPlace,
  HeldRoom,
  pageSheets,
  Tag,
  usePageScroll,
  useSheet,
  useTokens,
} from "../../ui";
import { Controls } from "./Controls";
import { Overview } from "./Overview";
import { Provenance } from "./Provenance";
import { ResultPanel } from "./ResultPanel";
import { Trades } from "./Trades";
import { Unavailable } from "./Unavailable";

const LINK: LinkedPage<ReturnType<typeof parseBacktestQuery>> = {
  read: parseBacktestQuery,
  write: (query) => backtestHref(query, query.source),
};

/** How one official preset would have done on one market. The link says which, and on what prices. */
export function BacktestScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  const { bringIntoView } = usePageScroll();
  const custom = useRef<View>(null);

  const { view: query, show } = useLinkedQuery(LINK);
  const { source, symbol, engine, tier } = query;
  const list = useBacktestSummary(source);
  const result = useBacktestResult(query);
  const run = result === "missing" ? null : result;

  return (
    <View testID="backtest-page" style={page.content}>
      <Heading ofPage title={t("backtest.title")} subtitle={t("backtest.intro")} />
      {list?.sample && (
        <Tag testID="bt-sample-label" tone={brandPrimary} style={styles.sample}>
          {t("backtest.sample")}
        </Tag>
      )}
      <Controls query={query} onChange={show} onCustomLink={() => bringIntoView(custom, 80)} />
      <HeldRoom held={result === undefined} room={resultRoom(engine)}>
        {list === null && !run ? (
          <Unavailable dataset={source} />
        ) : (
          <ResultPanel query={query} detail={result} />
        )}
      </HeldRoom>
      <CustomBacktest
        key={writeBacktestQuery(query)}
        page="backtest"
        engine={engine}
        initial={{
          tier,
          symbol,
          source: datasetSource(source),
          days: source === "dukascopy" ? 365 : null,
        }}
        panelRef={custom}
      />
      {list !== null && (
        <HeldPlace isFollowing={result === undefined}>
          <HeldRoom held={list === undefined} room={643}>
            <Overview list={list} query={query} onPick={show} />
          </HeldRoom>
        </HeldPlace>
      )}
      <HeldRoom held={result === undefined} room={523}>
        {run && <Trades result={run} />}
      </HeldRoom>
      <Provenance meta={list} dataset={query.source} />
    </View>
  );
}

/** How high a result is, two of its settings to a line: those of the form, the capital and the spread. */
function resultRoom(engine: EngineId): number {
  return 974 + 50 * Math.ceil((CUSTOM_FIELDS[engine].length + 2) / 2);
}

const styles = StyleSheet.create({ sample: { alignSelf: "flex-start" } });
