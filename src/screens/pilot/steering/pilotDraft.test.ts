import { expect, test } from "vitest";
import { startedPilot } from "../../../pilot/testPilot";
import { draftOf } from "./pilotDraft";

test.each([
  ["half the grid's span around the newest price", [97.5, 100, 102.5], 2.5],
  ["the widest band for a grid that reaches farther", [55, 145], 30],
  ["the usual band before a grid is laid", undefined, 4],
])("a run's draft proposes %s", (_, levels, bandPct) => {
  const session = startedPilot("grid");
  session.state.last = 100;
  session.state.memory.levels = levels;
  expect(draftOf(session).bandPct).toBe(bandPct);
});
