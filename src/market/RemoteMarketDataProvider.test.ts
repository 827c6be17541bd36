import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { setForeground } from "../platform/browser/testServices";
import { SILENCE, testSite } from "../platform/requests/testSite";
import { RemoteMarketDataProvider } from "./RemoteMarketDataProvider";
import { availabilityReply, quoteOf } from "./testMarket";

const STATE = "GET /api/market/state";
const QUOTES = "GET /api/market/quotes";
const AVAILABILITY = "GET /api/market/availability?symbol=XAUUSD";

const market = (state: string) => ({ ok: true, state: { state, asOfUtc: 1, source: "cpt-mt4" } });
const book = (...symbols: string[]) => ({ ok: true, quotes: symbols.map((name) => quoteOf(name)) });
const after = (ms: number) => vi.advanceTimersByTimeAsync(ms);

beforeEach(() => {
  vi.useFakeTimers({ now: Date.parse("2025-06-18T12:00Z") });
});

afterEach(() => {
  vi.clearAllTimers();
  vi.useRealTimers();
});

/** A provider after its first poll, with what its listeners heard. */
async function started(answers: Record<string, unknown>) {
  const site = testSite(answers);
  const provider = new RemoteMarketDataProvider();
  const states: string[] = [];
  const books: object[] = [];
  provider.subscribeState((next) => states.push(next.state));
  provider.subscribeQuotes((quotes) => books.push(quotes));
  await after(0);
  return { ...site, provider, states, books };
}

test("asks every two seconds, and the same book keeps its records", async () => {
  const answers = { [STATE]: market("ok"), [QUOTES]: book("XAUUSD", "EURUSD") };
  const { provider, states, books } = await started(answers);
  const gold = provider.getQuote("XAUUSD");
  const state = provider.getMarketState();
  expect(gold?.bid).toBe(2000);
  await after(2000);
  expect(states).toEqual(["connecting", "ok", "ok"]);
  expect(books).toHaveLength(2);
  expect(books[1]).toBe(books[0]);
  expect(provider.getMarketState()).toBe(state);

  answers[QUOTES] = { ok: true, quotes: [quoteOf("XAUUSD"), quoteOf("USDJPY", { bid: 150 })] };
  await after(2000);
  expect(provider.getQuote("XAUUSD")).toBe(gold);
  expect(provider.getQuote("EURUSD")).toBeNull();
  expect(books[2]).not.toBe(books[1]);
});

test.each([
  ["a state that isn't JSON discards the book", { [STATE]: new Response("<html>") }, "ok", 1],
  ["a refused state leaves the book", { [STATE]: new Response("", { status: 500 }) }, "ok", 2],
  ["a book without a list leaves the quotes", { [QUOTES]: { ok: true, quotes: {} } }, "ok", 1],
  ["no connection to the quotes", { [QUOTES]: undefined, [STATE]: market("stale") }, "ok", 1],
])("%s", async (_, spoilt, state, count) => {
  const answers = { [STATE]: market("ok"), [QUOTES]: book("XAUUSD") };
  const { provider } = await started(answers);
  Object.assign(answers, { [QUOTES]: book("XAUUSD", "EURUSD") }, spoilt);
  await after(2000);
  expect(provider.getMarketState().state).toBe(state);
  expect(provider.listQuotes()).toHaveLength(count);
});

test.each([
  ["the site refuses", { [STATE]: undefined, [QUOTES]: undefined }],
  ["the site is silent", { [STATE]: SILENCE, [QUOTES]: SILENCE }],
  ["only the quotes fail", { [QUOTES]: new Response("", { status: 502 }) }],
])("without new prices the held ones are stale after half a minute: %s", async (_, lost) => {
  const working = { [STATE]: market("ok"), [QUOTES]: book("XAUUSD") };
  const answers: Record<string, unknown> = { ...working };
  const { provider } = await started(answers);
  const seen = () => [provider.getMarketState().state, provider.getQuote("XAUUSD")?.stale];
  Object.assign(answers, lost);
  await after(30_000);
  expect(seen()).toEqual(["ok", false]);
  await after(2000);
  expect(seen()).toEqual(["offline", true]);
  expect(provider.getMarketState()).toMatchObject({ asOfUtc: 1_750_248_000, unreachable: true });
  await after(10_000);
  expect(seen()).toEqual(["offline", true]);
  Object.assign(answers, working);
  await after(20_000);
  expect(seen()).toEqual(["ok", false]);
});

test("an open market isn't live before its first prices", async () => {
  const answers: Record<string, unknown> = { [STATE]: market("ok") };
  const { states } = await started({ ...answers, [QUOTES]: { ok: false } });
  await after(60_000);
  expect(states).toEqual(["connecting"]);
});

test("a slow site gets one poll at a time, for twenty seconds", async () => {
  const slowly = (reply: object) => () =>
    new Promise((answer) => setTimeout(() => answer(reply), 19_000));
  const answers = { [STATE]: market("ok"), [QUOTES]: slowly(book("XAUUSD")) };
  const { states, timesAsked } = await started(answers);
  await after(60_000);
  expect(timesAsked(QUOTES)).toBe(3);
  expect(new Set(states)).toEqual(new Set(["connecting", "ok"]));
  Object.assign(answers, { [QUOTES]: SILENCE });
  await after(60_000);
  expect(states.at(-1)).toBe("offline");
});

test("at the weekend a lost connection leaves the market closed", async () => {
  vi.setSystemTime(Date.parse("2025-06-22T21:55Z"));
  const answers: Record<string, unknown> = { [STATE]: market("market_closed"), [QUOTES]: book() };
  const { provider } = await started(answers);
  answers[STATE] = undefined;
  await after(240_000);
  expect(provider.getMarketState().state).toBe("market_closed");
  await after(120_000);
  expect(provider.getMarketState()).toMatchObject({ state: "offline", unreachable: true });
});

test("quotes that arrive keep the feed's last state, or bring it back", async () => {
  const answers: Record<string, unknown> = { [STATE]: market("ok"), [QUOTES]: book("XAUUSD") };
  const { states } = await started(answers);
  answers[STATE] = new Response("", { status: 503 });
  await after(60_000);
  expect(states).toEqual(["connecting", "ok"]);
  answers[QUOTES] = undefined;
  await after(60_000);
  answers[QUOTES] = book("XAUUSD");
  await after(2000);
  expect(states).toEqual(["connecting", "ok", "offline", "ok"]);
});

test("after a long sleep the site has some seconds before the prices are stale", async () => {
  const answers: Record<string, unknown> = { [STATE]: market("ok"), [QUOTES]: book("XAUUSD") };
  const { provider, states } = await started(answers);
  expect(provider.getPriceNow("XAUUSD")).toBe(2000);
  vi.setSystemTime(Date.now() + 3_600_000);
  expect(provider.getPriceNow("XAUUSD")).toBeNull();
  answers[STATE] = undefined;
  await after(6000);
  expect(states).toEqual(["connecting", "ok"]);
  await after(2000);
  expect(states).toEqual(["connecting", "ok", "offline"]);
});

test("without any answer the feed stays connecting", async () => {
  const { timesAsked, states, books } = await started({});
  await after(60_000);
  expect(timesAsked(STATE)).toBe(31);
  expect(states).toEqual(["connecting"]);
  expect(books).toEqual([]);
});

test("availability is asked for once in ten seconds, and again for watched symbols", async () => {
  const { provider, timesAsked } = await started({ [AVAILABILITY]: availabilityReply() });
  const requests = () => timesAsked(AVAILABILITY);
  const heard: number[] = [];
  expect(provider.getAvailableRanges("XAUUSD")[0]?.status).toBe("unknown");
  await provider.fetchAvailability("XAUUSD");
  await provider.fetchAvailability("XAUUSD");
  expect(provider.getAvailableRanges("XAUUSD")[0]?.status).toBe("available");
  expect(requests()).toBe(1);

  const stop = provider.subscribeAvailability((_, ranges) => heard.push(ranges.length), "XAUUSD");
  provider.subscribeAvailability(() => heard.push(0), "EURUSD")();
  await after(20_000);
  expect([requests(), heard]).toEqual([3, [5, 5]]);
  stop();
  await after(20_000);
  expect(requests()).toBe(3);
  expect(provider.getAvailableRanges("XAUUSD")[0]?.status).toBe("unknown");
});

test("availability that the site refuses is unavailable for ten seconds", async () => {
  const { provider, timesAsked } = await started({ [AVAILABILITY]: { ok: false } });
  const entry = provider.fetchAvailability("XAUUSD");
  await after(5000);
  expect((await entry).timeframes[0]?.status).toBe("unavailable");
  expect(provider.getAvailableRanges("XAUUSD")[0]?.status).toBe("unavailable");
  expect(timesAsked(AVAILABILITY)).toBe(1);
});

test("while the event stream is live, nobody polls", async () => {
  const streams: FakeStream[] = [];
  class FakeStream extends EventTarget {
    static CLOSED = 2;
    readyState = 1;
    onerror = () => {};
    constructor() {
      super();
      streams.push(this);
    }
    close() {
      this.readyState = 2;
    }
    send(name: string, data: unknown) {
      this.dispatchEvent(new MessageEvent(name, { data: JSON.stringify(data) }));
    }
  }
  vi.stubGlobal("EventSource", FakeStream);
  const { provider, asked } = await started({ [STATE]: market("ok"), [QUOTES]: book("XAUUSD") });

  streams[0]?.send("quotes", book("EURUSD"));
  streams[0]?.send("state", market("stale"));
  expect(provider.listQuotes().map((quote) => quote.symbol)).toEqual(["XAUUSD", "EURUSD"]);
  expect(provider.getMarketState().state).toBe("stale");
  await after(4000);
  expect(asked).toHaveLength(2);
  await after(2000);
  expect(asked).toHaveLength(4);

  setForeground(false);
  expect(streams[0]?.readyState).toBe(2);
  setForeground(true);
  expect(streams).toHaveLength(2);
  streams[1]?.close();
  streams[1]?.onerror();
  await after(29_000);
  expect(streams).toHaveLength(2);
  await after(1000);
  expect(streams).toHaveLength(3);
});
