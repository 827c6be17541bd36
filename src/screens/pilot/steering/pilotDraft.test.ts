import { expect, test } from "vitest";
import { startedPilot } from "../../../pilot/testPilot";
import { sessionDraft } from "./pilotDraft";

test.each([
  ["the width of a grid that is yet to be laid", 97.5, 102.5, 2.5],
  ["the widest band for a grid that reaches farther", 55, 145, 30],
])("a run's draft proposes %s", (_, lowerPrice, upperPrice, bandPct) => {
  const session = startedPilot("grid");
  session.steering.params = { gridCount: 40, lowerPrice, upperPrice };
  expect(sessionDraft(session).bandPct).toBe(bandPct);
});
