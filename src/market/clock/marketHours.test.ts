/*
 * Checks the daily break, the weekend and a symbol's rest at chosen UTC moments of 2025. The rows
 * include moments inside a pause, at its exact end, and around both changes of New York's clocks,
 * where the hours move between 21:00 and 22:00 UTC.
 */
import { expect, test } from "vitest";
import { currentOrNextDailyBreak, currentOrNextWeekend, restAt } from "./marketHours";

/** Each row in UTC: now, the daily break, the weekend's close, the reopening of currencies, metals. */
test.each([
  ["06-18T16:00", "06-18T21:00", "06-20T21:00", "06-22T21:00", "06-22T22:00"],
  ["06-18T21:30", "06-18T21:00", "06-20T21:00", "06-22T21:00", "06-22T22:00"],
  ["06-19T22:30", "06-23T21:00", "06-20T21:00", "06-22T21:00", "06-22T22:00"],
  ["06-20T21:00", "06-23T21:00", "06-20T21:00", "06-22T21:00", "06-22T22:00"],
  ["06-21T16:00", "06-23T21:00", "06-20T21:00", "06-22T21:00", "06-22T22:00"],
  ["06-22T21:30", "06-23T21:00", "06-20T21:00", "06-22T21:00", "06-22T22:00"],
  ["06-22T22:00", "06-23T21:00", "06-27T21:00", "06-29T21:00", "06-29T22:00"],
  ["01-15T14:00", "01-15T22:00", "01-17T22:00", "01-19T22:00", "01-19T23:00"],
  ["03-07T17:00", "03-10T21:00", "03-07T22:00", "03-09T21:00", "03-09T22:00"],
  ["10-31T16:00", "11-03T22:00", "10-31T21:00", "11-02T22:00", "11-02T23:00"],
])("market hours at 2025-%s", (now, breakStart, close, fxReopen, metalsReopen) => {
  const at = (time: string) => Date.parse(`2025-${time}:00Z`);
  // A running break is still the answer: 21:30 gives the one that began at 21:00. After Thursday's
  // break the next is Monday's, as Friday ends in the weekend.
  expect(currentOrNextDailyBreak(at(now))).toEqual({
    startMs: at(breakStart),
    endMs: at(breakStart) + 3_600_000,
  });
  // The weekend lasts until metals reopen, an hour after currencies; at exactly that moment the
  // next one is given.
  expect(currentOrNextWeekend(at(now))).toEqual({
    closeMs: at(close),
    fxReopenMs: at(fxReopen),
    metalsReopenMs: at(metalsReopen),
  });
});

test.each([
  ["XAUUSD", "06-18T20:59", null],
  ["XAUUSD", "06-18T21:30", "06-18T22:00"],
  ["EURUSD", "06-18T21:30", null],
  ["EURUSD", "06-21T12:00", "06-22T21:00"],
  ["XAUUSD", "06-22T21:30", "06-22T22:00"],
])("trading in %s at 2025-%s rests until %s", (symbol, now, end) => {
  const at = (time: string) => Date.parse(`2025-${time}:00Z`);
  // Null means that trading goes on. EURUSD has no daily break, so it doesn't rest at 21:30 on a
  // Wednesday, while XAUUSD does.
  expect(restAt(symbol, at(now))?.endMs ?? null).toBe(end && at(end));
});
