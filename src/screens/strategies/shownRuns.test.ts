import { expect, test } from "vitest";
import { readBacktestResult } from "../../backtest/run/backtestResult";
import { buildStrategyBacktest } from "../../backtest/strategyBacktest";
import { rowOf } from "../../backtest/testRows";
import { equityMarkets, firstEquityMarket } from "./equityMarkets";
import { shownRuns } from "./shownRuns";
import type { TierLoad } from "./useTierRun";

const run = (firstBar: number | null, lastBar: number, clock = "utc") =>
  readBacktestResult(
    { equity: [[0, 0]], clock, period: { firstBar, lastBar } },
    { symbol: "XAUUSD", engine: "grid" },
  ) as TierLoad;

test("runs are shown as they come, over the time that they cover together", () => {
  const { runs, clock, period, lack } = shownRuns({
    conservative: undefined,
    balanced: run(200, 900, "broker"),
    aggressive: run(100, 800),
  });
  expect(runs.map(({ tier }) => tier)).toEqual(["balanced", "aggressive"]);
  expect({ clock, period, lack }).toEqual({ clock: "broker", period: [100, 900], lack: null });
});

test.each([
  [["missing", undefined, null], "loading"],
  [["missing", null, "missing"], "unavailable"],
  [["missing", "missing", "missing"], "empty"],
] as const)("with %j there is no run: %s", ([conservative, balanced, aggressive], lack) => {
  expect(shownRuns({ conservative, balanced, aggressive })).toMatchObject({ lack, period: null });
});

test("the markets are those of the balanced preset, its best one first shown", () => {
  const backtest = buildStrategyBacktest(
    [
      rowOf("grid-balanced", "USOIL", { totalReturnPct: 3 }),
      rowOf("grid-balanced", "EURUSD", { totalReturnPct: 1 }),
      rowOf("grid-balanced", "BTCUSD", { totalReturnPct: 2 }),
      rowOf("grid-aggressive", "GBPUSD", { totalReturnPct: 9 }),
      rowOf("dca-balanced", "BTCUSD", { totalReturnPct: 9 }),
      rowOf("dca-balanced", "EURUSD"),
    ],
    { generatedAtUtc: 0, stale: false, sample: false },
  );
  expect(equityMarkets(backtest, "grid")).toEqual(["EURUSD", "USOIL"]);
  expect(firstEquityMarket(backtest, "grid")).toBe("USOIL");
  expect(firstEquityMarket(backtest, "dca")).toBe("EURUSD");
  expect(firstEquityMarket(backtest, "trend")).toBeUndefined();
});
