import { expect, test } from "vitest";
import { nextMarketEvent } from "./nextMarketEvent";

/** A week in New York, whose clocks are four hours behind UTC. */
const at = (dayAndHour: string) => Date.parse(`2025-06-${dayAndHour}:00-04:00`);

test.each([
  ["18T12:00", { kind: "break", startMs: at("18T17:00"), endMs: at("18T18:00") }],
  ["18T17:30", { kind: "inBreak", untilMs: at("18T18:00") }],
  ["18T18:00", { kind: "break", startMs: at("19T17:00"), endMs: at("19T18:00") }],
  ["19T18:00", { kind: "weekendClose", atMs: at("20T17:00") }],
  ["20T17:00", { kind: "reopen", fxMs: at("22T17:00"), metalsMs: at("22T18:00") }],
  ["22T17:00", { kind: "metalsReopen", atMs: at("22T18:00") }],
  ["22T18:00", { kind: "break", startMs: at("23T17:00"), endMs: at("23T18:00") }],
])("after %s", (now, event) => {
  expect(nextMarketEvent(at(now))).toEqual(event);
});
