import { expect, test } from "vitest";
import type { EngineId } from "../engine/catalog";
import type { PilotSteering } from "./pilotSession";
import {
  clampSteering,
  engineParams,
  presetSteering,
  steeringChanges,
  steeringProblem,
} from "./steering";

const steer = (params: PilotSteering["params"], rest: Partial<PilotSteering> = {}) => ({
  params,
  bias: "long" as const,
  exposurePct: 100,
  ...rest,
});

test("a steering is brought inside its limits, whatever else it holds stays", () => {
  const typed = { gridCount: 7.5, lowerPrice: Number.NaN, other: 0.5 };
  expect(clampSteering("grid", steer(typed, { bias: "short", exposurePct: 55.5 }))).toEqual(
    steer({ gridCount: 8, lowerPrice: 0, other: 0.5 }, { exposurePct: 56 }),
  );
  const trend = steer({ fastMa: 100.4, atrStopMultiplier: 1.25 }, { bias: "short" });
  expect(clampSteering("trend", trend).params).toEqual({ fastMa: 50, atrStopMultiplier: 1.25 });
  expect(clampSteering("trend", trend).bias).toBe("short");
  const exposures = [7, 101, Number.NaN].map(
    (exposurePct) => clampSteering("dca", steer({}, { exposurePct })).exposurePct,
  );
  expect(exposures).toEqual([10, 100, 100]);
});

test.each<[EngineId, PilotSteering, string | null]>([
  ["grid", steer({ lowerPrice: 2010, upperPrice: 2000 }, { exposurePct: 5 }), "exposure"],
  ["grid", steer({ lowerPrice: 0, upperPrice: 2000, bandPct: 4 }), "gridRange"],
  ["grid", steer({ lowerPrice: 2000, upperPrice: 2010, gridCount: 34 }), "gridSpacing"],
  ["grid", steer({ lowerPrice: 2000, upperPrice: 2010, gridCount: 33 }), null],
  ["trend", steer({ fastMa: 20, slowMa: 20 }), "maOrder"],
  ["dca", steer({ baseOrder: 10, safetyOrder: 10 }), "dcaOrders"],
])("a %s run with %j: %s", (engine, steering, problem) => {
  expect(steeringProblem(engine, steering, "XAUUSD")).toBe(problem);
});

test("changes come in the order of the parameters, then direction and size", () => {
  const from = steer({ slowMa: 30, fastMa: 10, dropped: 1 });
  const to = steer({ added: 2, fastMa: 12, slowMa: 30 }, { bias: "both", exposurePct: 50 });
  expect(steeringChanges(from, from)).toEqual([]);
  expect(steeringChanges(from, to)).toEqual([
    { key: "fastMa", from: 10, to: 12 },
    { key: "added", from: "", to: 2 },
    { key: "bias", from: "long", to: "both" },
    { key: "exposurePct", from: 100, to: 50 },
  ]);
});

test("a preset's steering can be run as it is", () => {
  expect(presetSteering("grid", "balanced", 2000, 2)).toEqual(
    steer({ gridCount: 40, lowerPrice: 1920, upperPrice: 2080 }),
  );
  const trend = presetSteering("trend", "balanced", 2000, 2);
  expect(engineParams("trend", trend)).toEqual({
    fastMa: 10,
    slowMa: 30,
    atrStopMultiplier: 1.5,
    pilotBias: 0,
  });
  const unpriced = presetSteering("grid", "balanced", null, 2);
  expect(steeringProblem("grid", clampSteering("grid", unpriced), "XAUUSD")).toBe("gridRange");
});
