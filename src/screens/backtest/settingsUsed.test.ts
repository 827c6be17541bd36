import { expect, test } from "vitest";
import { settingsUsed } from "./settingsUsed";

test("settings are told in the site's order, each in its unit", () => {
  const params = {
    gridCount: 40,
    investment: 1000,
    baseOrder: 100,
    upperPrice: 4200,
    bandPct: 0.5,
    lookbackBars: 12345.6789,
    timeframeMinutes: "H1",
    stopLossPct: null,
    toString: 1,
  };
  expect(settingsUsed(params, "zh-CN")).toEqual([
    { labelKey: "strategy.param.gridCount", value: "40" },
    { labelKey: "strategy.param.investment", value: "$1,000.00" },
    { labelKey: "strategy.param.baseOrder", value: "100" },
    { labelKey: "strategy.param.bandPct", value: "0.5%" },
    { labelKey: "strategy.param.lookbackBars", value: "12,345.679" },
    { labelKey: "strategy.param.timeframe", value: "H1" },
    { labelKey: "strategy.param.stopLoss", value: "—" },
  ]);
});
