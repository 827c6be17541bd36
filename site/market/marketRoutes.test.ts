/*
 * Runs the app's own readers against the market routes, so that a change on either side that
 * breaks the agreement fails here. Each test gets a new site and a clock that stands still on a
 * Wednesday during trading. Requests go through a stubbed `fetch` straight into the routes, with
 * no server. Tests then move the clock or change `site.scenario`, and the next request sees it.
 */
import { Hono } from "hono";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { validateRemoteAvailabilityResponse } from "../../src/market/availabilityReply";
import { fetchHistory } from "../../src/market/bars/fetchHistory";
import { CANDLE_TIMEFRAMES } from "../../src/market/bars/timeframes";
import { readDepthReply } from "../../src/market/depthReply";
import { readMarketState } from "../../src/market/marketState";
import { readQuote } from "../../src/market/quote";
import { fetchRegimes } from "../../src/market/regime/regimeReadings";
import { CANONICAL_SYMBOLS } from "../../src/market/symbols";
import { asRecord, readEach } from "../../src/platform/fields";
import { requestJson } from "../../src/platform/requests/requestJson";
import { createSite, type Site } from "../site";
import { marketRoutes } from "./marketRoutes";

const WEDNESDAY = new Date("2026-03-11T15:07:31Z");
const SATURDAY = new Date("2026-03-14T15:07:31Z");

let site: Site;

beforeEach(() => {
  // Fakes the date alone, so that real timers still run for the requests that the tests await.
  vi.useFakeTimers({ toFake: ["Date"], now: WEDNESDAY });
  site = createSite();
  const api = new Hono().route("/api/market", marketRoutes(site));
  // The routes are mounted under the path that the app asks for, so its requests need no change.
  vi.stubGlobal("fetch", (path: string, init: RequestInit) => api.request(path, init));
});

afterEach(() => {
  vi.useRealTimers();
});

const bodyOf = async (path: string) =>
  asRecord((await requestJson(`/api/market/${path}`)).body) ?? {};
const quotesOf = async () => readEach((await bodyOf("quotes")).quotes, readQuote);
const stateOf = async () => readMarketState((await bodyOf("state")).state);

test("the app accepts every bar, quote and reading, and they agree", async () => {
  const quotes = await quotesOf();
  expect(quotes.map(({ symbol }) => symbol)).toEqual(CANONICAL_SYMBOLS);
  for (const { symbol, bid, stale } of quotes) {
    expect(stale).toBe(false);
    for (const timeframe of CANDLE_TIMEFRAMES) {
      const history = await fetchHistory({ symbol, timeframe, count: 40 });
      // The clock stands still, so the bar in progress has to close at the very price that the
      // quote shows.
      expect(history).toMatchObject({ returned: 40, stale: false, forming: { close: bid } });
    }
    const depth = readDepthReply(await bodyOf(`orderbook?symbol=${symbol}`), symbol);
    expect(depth).toMatchObject({ quoteStatus: "available", topOfBook: { bid } });
    const availability = await bodyOf(`availability?symbol=${symbol}`);
    expect(validateRemoteAvailabilityResponse(availability, symbol)).toMatchObject({ valid: true });
  }
  const readings = [...((await fetchRegimes({}))?.values() ?? [])];
  // A reading counts as whole only when the bars were enough for all three of its parts.
  const whole = readings.filter(({ metrics, fit, best }) => metrics && fit && best);
  expect(whole.map(({ symbol }) => symbol)).toEqual(CANONICAL_SYMBOLS);
  // Prices come every two seconds: at 15:07:31 the latest is from 15:07:30, one second old.
  expect(await stateOf()).toMatchObject({ state: "ok", ageSec: 1 });
});

test("the day's high and low hold every price that was shown", async () => {
  const seen: number[] = [];
  // Steps of ten seconds over five minutes cross from one minute into the next, where a price seen
  // within a minute must stay inside the range of its closed bar.
  for (let second = 0; second < 300; second += 10) {
    vi.setSystemTime(WEDNESDAY.getTime() + second * 1000);
    const quote = (await quotesOf()).find(({ symbol }) => symbol === "EURJPY");
    seen.push(quote?.bid ?? 0);
    expect(quote?.high24H).toBeGreaterThanOrEqual(Math.max(...seen));
    expect(quote?.low24H).toBeLessThanOrEqual(Math.min(...seen));
  }
});

test("at the weekend prices stand still", async () => {
  vi.setSystemTime(SATURDAY);
  // Friday's trading ends at 17:00 in New York, which is 21:00 UTC in summer time.
  expect(await stateOf()).toMatchObject({
    state: "market_closed",
    asOfUtc: Date.parse("2026-03-13T21:00:00Z") / 1000,
  });
  expect((await quotesOf()).every(({ stale }) => stale)).toBe(true);
  const history = await fetchHistory({ symbol: "XAUUSD", timeframe: "M15", count: 500 });
  // The quotes are stale but the history is not: the feed still works, only the market rests.
  expect(history).toMatchObject({ returned: 500, stale: false, forming: null });
});

test("without the broker there are only the bars kept from before", async () => {
  site.scenario.feed.state = "offline";
  const request = { symbol: "XAUUSD", timeframe: "H1", count: 10 } as const;
  // Retained bars have to be asked for; without `fallback` the route answers 503 and the app gets
  // null.
  expect(await fetchHistory(request)).toBeNull();
  expect(await fetchHistory({ ...request, fallback: true })).toMatchObject({
    historySource: "retained",
    returned: 10,
  });
});

test("single symbols can be stale, missing or not offered", async () => {
  site.scenario.feed.symbols = { XAUUSD: "stale", EURUSD: "missing", USOIL: "unavailable" };
  const quotes = await quotesOf();
  // Two of the ten symbols have no quote: the missing one and the unavailable one. The stale one
  // keeps its quote.
  expect(quotes).toHaveLength(8);
  expect(quotes.filter(({ stale }) => stale).map(({ symbol }) => symbol)).toEqual(["XAUUSD"]);
  expect(await stateOf()).toMatchObject({ state: "ok", unavailable: ["USOIL"] });
});
