import type { TierSummary } from "../../backtest/strategyBacktest";
import type { Translate } from "../../messages/catalogs";

/** On how many of the tested markets a preset gained: "8 of 10". */
export function profitableText(t: Translate, summary: TierSummary | null): string {
  if (!summary || summary.symbols === 0) return "—";
  const { profitable: count, symbols: total } = summary;
  return t("strategyFrame.profitableValue", { count, total });
}
