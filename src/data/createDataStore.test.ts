import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { LiveTradingProvider } from "../bots/LiveTradingProvider";
import { RemoteMarketDataProvider } from "../market/RemoteMarketDataProvider";
import { quoteOf } from "../market/testMarket";
import { testSite } from "../platform/requests/testSite";
import { joinProviders } from "./CompositeDataProvider";
import { createDataStore } from "./createDataStore";

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
});

afterEach(() => {
  vi.clearAllTimers();
  vi.useRealTimers();
});

test("screens see the provider's data once shown, and a new context each second", async () => {
  testSite({
    "GET /api/market/state": { state: { state: "ok" } },
    "GET /api/market/quotes": { ok: true, quotes: [quoteOf("XAUUSD")] },
  });
  const provider = joinProviders(new RemoteMarketDataProvider(), new LiveTradingProvider());
  const { store, start } = createDataStore(provider);
  await vi.advanceTimersByTimeAsync(0);
  expect(store.get().marketState.state).toBe("connecting");
  expect(store.get().quotes).toMatchObject({ XAUUSD: null, USOIL: null });

  const stop = start();
  const shown = store.get();
  expect(shown.marketState.state).toBe("ok");
  expect(shown.getQuote("XAUUSD")?.bid).toBe(2000);
  expect(shown.getQuote("USOIL")).toBeNull();
  expect(shown.getBots()).toEqual([]);

  await vi.advanceTimersByTimeAsync(1000);
  expect(store.get()).not.toBe(shown);
  expect(store.get().getBots).not.toBe(shown.getBots);
  expect(store.get().getQuote("XAUUSD")).toBe(shown.getQuote("XAUUSD"));
  stop();
  const last = store.get();
  await vi.advanceTimersByTimeAsync(5000);
  expect(store.get()).toBe(last);
});
