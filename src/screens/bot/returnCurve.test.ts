import { expect, test } from "vitest";
import type { SimSummary } from "../../engine/simulation/simSummary";
import { returnCurve } from "./returnCurve";

test.each<[string, number | null, SimSummary["equity"], SimSummary["equity"]]>([
  [
    "begins at 0 as soon as a bar has closed",
    7200,
    [[10_800, 2]],
    [
      [7200, 0],
      [10_800, 2],
    ],
  ],
  ["has lost its beginning with its oldest bars", 3600, [[10_800, 2]], [[10_800, 2]]],
  ["is empty before", null, [], []],
])("a bot's curve %s", (_, startedUtc, equity, curve) => {
  expect(returnCurve({ equity, startedUtc, timeframe: "H1" })).toEqual(curve);
});
