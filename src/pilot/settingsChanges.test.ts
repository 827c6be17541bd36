import { expect, test } from "vitest";
import { settingsChanges } from "./settingsChanges";
import { startedPilot } from "./testPilot";

test("a limit is told from the parameter of its name, and what is ticked counts as 1", () => {
  const run = startedPilot("breakout");
  const { steering, rhythm, guards } = run;
  expect(settingsChanges(run, run)).toEqual([]);
  const next = {
    steering: { ...steering, params: { ...steering.params, stopLossPct: 3 } },
    rhythm: { ...rhythm, onTradeClosed: true },
    guards: { ...guards, stopLossPct: 5 },
  };
  expect(settingsChanges(run, next)).toEqual([
    { key: "stopLossPct", from: 2, to: 3 },
    { key: "rhythm.onTradeClosed", from: 0, to: 1 },
    { key: "guards.stopLossPct", from: 10, to: 5 },
  ]);
});
