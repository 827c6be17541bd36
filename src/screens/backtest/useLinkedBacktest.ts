import { useEffect } from "react";
import {
  type BacktestQuery,
  parseBacktestQuery,
  writeBacktestQuery,
} from "../../backtest/backtestQuery";
import { router, useSearchParams } from "../../platform/router";

/** The backtest that the page's link names. Whatever way a link says it, it ends up in full. */
export function useLinkedBacktest() {
  const linked = useSearchParams();
  const query = parseBacktestQuery(linked);
  const full = writeBacktestQuery(query);
  useEffect(() => {
    if (`${linked}` !== full) replaceLink(full);
  }, [linked, full]);

  const show = (change: Partial<BacktestQuery>) =>
    replaceLink(writeBacktestQuery({ ...query, ...change }));
  return { query, show };
}

function replaceLink(query: string): void {
  router.replace(`/backtest?${query}`, { scroll: false });
}
