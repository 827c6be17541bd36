import { expect, test } from "vitest";
import { type EngineId, presetsFor } from "../../engine/catalog";
import { paramsProblemOf } from "./paramsProblem";

const NONE = Number.NaN;
const OUT_OF_RANGE = "customBacktest.outOfRange";

test.each<[EngineId, object, string | undefined, string | undefined]>([
  ["grid", {}, undefined, undefined],
  ["grid", { upperPrice: 0 }, "createBot.paramError.gridRange", "upperPrice"],
  ["grid", { lowerPrice: undefined }, "createBot.paramError.gridRange", "lowerPrice"],
  ["grid", { lowerPrice: NONE }, "createBot.paramError.gridRange", "lowerPrice"],
  ["grid", { gridCount: 1000 }, "createBot.paramError.gridSpacing", "gridCount"],
  ["grid", { gridCount: 0 }, OUT_OF_RANGE, "gridCount"],
  ["dca", { safetyOrder: 0 }, "createBot.paramError.dcaOrders", "safetyOrder"],
  ["dca", { takeProfitPct: 0 }, OUT_OF_RANGE, "takeProfitPct"],
  ["trend", { fastMa: 30 }, "createBot.paramError.maOrder", "fastMa"],
  ["trend", { fastMa: 0 }, OUT_OF_RANGE, "fastMa"],
  ["trend", { atrStopMultiplier: NONE }, OUT_OF_RANGE, "atrStopMultiplier"],
  ["breakout", { lookbackBars: 0 }, OUT_OF_RANGE, "lookbackBars"],
  ["breakout", { breakoutBufferPct: 0 }, undefined, undefined],
])("%s with %j: %s at %s", (strategy, typed, text, field) => {
  const params = { ...presetsFor(strategy, 2000)[1]?.params, ...typed };
  const problem = paramsProblemOf({ strategy, symbol: "XAUUSD" }, params, 2000, null);
  expect([problem?.text, problem?.field]).toEqual([text, field]);
});
