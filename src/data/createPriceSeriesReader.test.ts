import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AvailabilityListener } from "../market/createAvailability";
import { measureRangeCapability } from "../market/ranges";
import { SILENCE, testSite } from "../platform/requests/testSite";
import { createPriceSeriesReader } from "./createPriceSeriesReader";

const URL = "GET /api/market/candles?symbol=USOIL&range=1D";
const after = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const closes = (...prices: number[]) => ({
  ok: true,
  candles: prices.map((close, i) => ({ time: i, close })),
});
const DAY = closes(...Array(95).fill(70.5), 70.625);

beforeEach(() => {
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
});

function open(answer: unknown) {
  const site = testSite({ [URL]: answer });
  let tell: AvailabilityListener = () => {};
  const provider = {
    subscribeAvailability(listener: AvailabilityListener) {
      tell = listener;
      return () => {};
    },
  };
  const reader = createPriceSeriesReader(provider, "USOIL", "1D");
  const announce = (sufficient: boolean) =>
    tell("USOIL", [{ ...measureRangeCapability("1D", null), sufficient }], []);
  return { ...site, ...reader, announce, close: reader.start() };
}

test("a loaded line carries its price labels and outlives failures", async () => {
  const { answers, state, close } = open(DAY);
  expect(state.get()).toMatchObject({ status: "loading", loading: true });
  await after(0);
  const loaded = state.get();
  expect(loaded).toMatchObject({ status: "loaded", returned: 96, loading: false });
  expect(loaded.data).toMatchObject({ yLabels: [70.625, 70.563, 70.5], currentPrice: 70.625 });

  answers[URL] = SILENCE;
  await after(30_000);
  expect(state.get()).toBe(loaded);
  answers[URL] = closes();
  await after(10_000);
  expect(state.get()).toMatchObject({ status: "empty", returned: 0, data: null });
  close();
});

test.each([
  ["insufficient", null, closes(...Array(95).fill(70))],
  ["error", "no_feed", { ok: false, error: "no_feed" }],
  ["error", "candle_fetch_failed", { ok: true }],
  ["error", "Candle endpoint returned HTTP 503", new Response("", { status: 503 })],
  ["error", "no connection", undefined],
  ["error", "timeout", SILENCE],
])("without a line to show: %s, %s", async (status, error, answer) => {
  const { answers, state, refetch, close } = open(answer);
  await after(20_000);
  expect(state.get()).toMatchObject({ status, error, data: null });
  // It is said until another try has ended, unless the user asks for that.
  answers[URL] = SILENCE;
  await after(10_000);
  expect(state.get().status).toBe(status);
  refetch();
  expect(state.get().status).toBe("loading");
  close();
});

test("a range without enough bars is unavailable until it has them", async () => {
  const { answers, asked, state, announce, close } = open(SILENCE);
  announce(false);
  await after(0);
  expect(state.get().status).toBe("unavailable");
  answers[URL] = DAY;
  announce(true);
  await after(0);
  expect(state.get().status).toBe("loaded");
  announce(true);
  expect(asked).toHaveLength(2);
  close();
  await after(60_000);
  expect(asked).toHaveLength(2);
});
