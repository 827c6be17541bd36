import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createAvailability } from "../market/createAvailability";
import { availabilityReply } from "../market/testMarket";
import { testSite } from "../platform/requests/testSite";
import { createRangeReader } from "./useAvailableRanges";

const URL = "GET /api/market/availability?symbol=XAUUSD";

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

test("a chart's ranges are loading until the site has answered, and then kept current", async () => {
  const { answers, asked } = testSite();
  const { state, start } = createRangeReader(createAvailability(), "XAUUSD");
  const statuses = () => new Set(state.get().data.map((row) => row.status));
  const stop = start();
  expect([state.get().loading, statuses()]).toEqual([true, new Set(["unknown"])]);
  // A lost answer is no refusal.
  await vi.advanceTimersByTimeAsync(0);
  expect([state.get().loading, statuses()]).toEqual([true, new Set(["unknown"])]);
  answers[URL] = availabilityReply();
  await vi.advanceTimersByTimeAsync(10_000);
  expect([state.get().loading, statuses()]).toEqual([false, new Set(["available"])]);
  answers[URL] = undefined;
  await vi.advanceTimersByTimeAsync(10_000);
  expect([state.get().loading, statuses()]).toEqual([false, new Set(["available"])]);

  stop();
  await vi.advanceTimersByTimeAsync(30_000);
  expect(asked).toHaveLength(3);
});
