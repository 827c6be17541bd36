import { expect, test } from "vitest";
import { buildStrategyBacktest } from "../../backtest/strategyBacktest";
import { rowOf } from "../../backtest/testRows";
import { rankPresets } from "./rankPresets";

test("the presets with the best returns, the steadier one first where they tie", () => {
  const rows = [
    rowOf("grid-balanced", "XAUUSD", { totalReturnPct: 2, maxDrawdownPct: 9 }),
    rowOf("trend-balanced", "XAUUSD", { totalReturnPct: 2, maxDrawdownPct: 4 }),
    rowOf("grid-aggressive", "XAUUSD", { totalReturnPct: 2 }),
    rowOf("dca-balanced", "XAUUSD", { totalReturnPct: 2 }),
    rowOf("breakout-balanced", "XAUUSD", { totalReturnPct: 5 }),
    rowOf("breakout-aggressive", "XAUUSD", { maxDrawdownPct: 1 }),
  ];
  const backtest = buildStrategyBacktest(rows, { generatedAtUtc: 0, stale: false, sample: false });
  const order = rankPresets(backtest, 5).map(({ engine, tier }) => `${engine}-${tier}`);
  expect(order).toEqual([
    "breakout-balanced",
    "trend-balanced",
    "grid-balanced",
    "dca-balanced",
    "grid-aggressive",
  ]);
  expect(rankPresets(backtest, 2)).toHaveLength(2);
});
