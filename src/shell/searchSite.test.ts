import { expect, test } from "vitest";
import type { BotInstance } from "../bots/botRecords";
import { presetsFor, STRATEGIES } from "../engine/catalog";
import { type FeedState, INITIAL_MARKET_STATE } from "../market/marketState";
import { type Quote, readQuote } from "../market/quote";
import { CANONICAL_SYMBOLS } from "../market/symbols";
import { textsIn } from "../messages/testTexts";
import { buildSearchItems } from "./buildSearchItems";
import { searchSite } from "./searchSite";

const quotes: Record<string, Quote | null> = {
  XAUUSD: readQuote({ symbol: "XAUUSD", bid: 4012.35, formattedPrice: "4,012.35" }),
  EURUSD: readQuote({ symbol: "EURUSD", bid: 1.08, formattedPrice: "1.08000", stale: true }),
};

const bot: Partial<BotInstance> = {
  id: "bot_a/1",
  name: "Über-Gold",
  strategyId: "dca",
  symbol: "XAUUSD",
  status: "paused",
};

function itemsWith(bots: Partial<BotInstance>[], state: FeedState = "market_closed") {
  return buildSearchItems(textsIn("en"), {
    listSymbols: () => [...CANONICAL_SYMBOLS],
    getQuote: (symbol) => quotes[symbol] ?? null,
    getMarketState: () => ({ ...INITIAL_MARKET_STATE, state }),
    getStrategies: () => STRATEGIES,
    getPresets: presetsFor,
    getBots: () => bots as BotInstance[],
  });
}

const grid = ["grid-conservative", "grid-balanced", "grid-aggressive"];
const dca = ["dca-conservative", "dca-balanced", "dca-aggressive"];
const firstOfEach = {
  symbol: [...CANONICAL_SYMBOLS],
  strategy: ["grid", "dca", "trend", "breakout"],
  preset: [...grid, ...dca],
  page: ["home", "pilot", "markets", "strategies", "create", "bots"],
};

test.each([
  ["", firstOfEach],
  ["  ", firstOfEach],
  ["usd", { symbol: ["USDJPY", "USDCHF", "USDCAD", "XAUUSD", "EURUSD", "GBPUSD", "AUDUSD"] }],
  [
    "m",
    {
      strategy: ["dca", "grid", "trend"],
      preset: dca,
      page: ["markets", "bots", "home", "terms"],
    },
  ],
  ["bal grid", { preset: ["grid-balanced"] }],
  ["gold", { symbol: ["XAUUSD"], strategy: ["grid"] }],
  ["ＸＡＵ", { symbol: ["XAUUSD"] }],
  ["new", { page: ["create"] }],
  ["tab", { page: ["history", "settings"] }],
  ["zzz", {}],
])("%j finds the best of each group, in the groups' order", (query, expected) => {
  const found = searchSite(itemsWith([]), query);
  const ids = found.map(({ group, items }) => [group, items.map(({ id }) => id)]);
  expect(ids).toEqual(Object.entries(expected));
});

test("a bot is found without its accents, by its engine and by its symbol", () => {
  for (const query of ["uber", "smart dca", "xauusd paused"]) {
    const found = searchSite(itemsWith([bot]), query).find(({ group }) => group === "bot");
    expect(found?.items).toEqual([
      {
        group: "bot",
        id: "bot_a/1",
        title: "Über-Gold",
        subtitle: "bot_a/1 · XAUUSD · Paused",
        keywords: "dca Smart DCA",
        href: "/bots/bot_a%2F1",
      },
    ]);
  }
});

test("symbols show their price, and that it stands still", () => {
  const rows = itemsWith([]).filter(({ group }) => group === "symbol");
  expect(rows.slice(0, 3).map(({ subtitle, aside }) => [subtitle, aside])).toEqual([
    ["Gold / USD", "4,012.35"],
    ["Euro / USD", "1.08000 · Closed"],
    ["Pound / USD", "Quote unavailable"],
  ]);
  const awaited = itemsWith([], "connecting").find(({ id }) => id === "GBPUSD");
  expect(awaited?.aside).toBe("—");
});
