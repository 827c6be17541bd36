import { useTranslations } from "use-intl";
import type { BacktestDataset } from "../../backtest/datasets";
import { StatePanel } from "../../ui";

/** Stands in for the daily backtest when the site has none to give. */
export function Unavailable({ dataset }: { dataset: BacktestDataset }) {
  const t = useTranslations("backtest");
  // All the history there is takes the site longest.
  const isFull = dataset === "dukascopy-all";
  return (
    <StatePanel
      testID={isFull ? "bt-full-not-ready" : "bt-unavailable"}
      title={t(isFull ? "fullNotReady" : "unavailable")}
      note={t(isFull ? "fullNotReadyHint" : "unavailableHint")}
    />
  );
}
