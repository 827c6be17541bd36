import { expect, test } from "vitest";
import { readPilotSession } from "./PilotRun";
import stored from "./storedRun.json";

test("a run that an earlier version has stored is read whole", () => {
  localStorage.setItem("halvoquin_pilot_v1:grid", JSON.stringify(stored));
  expect(readPilotSession("grid")).toEqual(stored);
});
