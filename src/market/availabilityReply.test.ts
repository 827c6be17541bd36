import { expect, test } from "vitest";
import { validateRemoteAvailabilityResponse } from "./availabilityReply";
import { availabilityReply } from "./testMarket";

test("a sound reply gives its rows in display order", () => {
  const reply = availabilityReply();
  reply.timeframes.reverse();
  const check = validateRemoteAvailabilityResponse(reply, "XAUUSD");
  expect(check.valid && check.timeframes.map((row) => row.tf).join()).toBe(
    "M1,M5,M15,M30,H1,H4,D1",
  );
  expect(check.ranges[2]).toMatchObject({ range: "1D", exportedBars: 200, status: "available" });
});

const CASES: [string, (reply: ReturnType<typeof availabilityReply>) => void][] = [
  ["broken", (reply) => Object.assign(reply, { ok: false, error: "broken" })],
  ["symbol_mismatch", (reply) => Object.assign(reply, { symbol: "EURUSD" })],
  ["timeframes_count_mismatch: expected 7, got 6", (reply) => reply.timeframes.pop()],
  ["duplicate_timeframe: M1", (reply) => change(reply.timeframes, "D1", { tf: "M1" })],
  ["missing_expected_range: 1M", (reply) => change(reply.ranges, "1M", { range: "1Y" })],
  ["inconsistent_status", (reply) => change(reply.timeframes, "M1", { sufficient: false })],
  ["unknown_count", (reply) => change(reply.timeframes, "M1", { exportedBars: null })],
  ["exported 59, minReq 60", (reply) => change(reply.timeframes, "M1", { exportedBars: 59.9 })],
  ["altered_bars_required", (reply) => change(reply.ranges, "1D", { barsRequired: "96" })],
  ["altered_base_tf", (reply) => change(reply.ranges, "1D", { baseTf: "M5" })],
  ["exported_bars_mismatch", (reply) => change(reply.ranges, "1W", { exportedBars: 201 })],
  ["raw_insufficient_mismatch", (reply) => change(reply.ranges, "1W", { rawInsufficient: true })],
];

test.each(CASES)("a reply is refused: %s", (error, spoil) => {
  const reply = availabilityReply();
  spoil(reply);
  const check = validateRemoteAvailabilityResponse(reply, "XAUUSD");
  expect(!check.valid && check.error).toContain(error);
});

function change(rows: { tf?: string; range?: string }[], name: string, fields: object): void {
  const row = rows.find((each) => each.tf === name || each.range === name);
  Object.assign(row ?? {}, fields);
}
