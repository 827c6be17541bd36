import { describe, expect, test } from "vitest";
import { deviceBot, simSummary } from "../../bots/testBots";
import type { SummaryOrder } from "../../engine/simulation/simPast";
import type { RegimeReading } from "../../market/regime/regimeReadings";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import { textsIn } from "../../messages/testTexts";
import { type AssistantInput, buildAssistantNote } from "./buildAssistantNote";

const t = textsIn("en");
const bot = deviceBot({ strategyId: "grid", symbol: "XAUUSD" });

const metrics = {
  bars: 500,
  lookback: 120,
  netMovePct: 0.004,
  efficiency: 0.1,
  atrPct: 0.004,
  volatilityRank: 0.5,
  atrVsMedian: 1,
  breakout: null,
  breakoutAtr: null,
};

function ranging(fields: Partial<RegimeReading> = {}): SymbolRegimeState {
  const entry: RegimeReading = {
    symbol: "XAUUSD",
    status: "ok",
    regime: "ranging",
    metrics,
    fit: { grid: 80, dca: 60, trend: 20, breakout: 10 },
    best: "grid",
    stale: false,
    computedAtUtc: Date.UTC(2025, 5, 18, 14, 5, 30) / 1000,
    // Friday 23:00 on the broker's clock.
    lastBarTime: Date.UTC(2025, 5, 20, 23) / 1000,
    ...fields,
  };
  return { status: "ready", entry, failed: false };
}

function note(market: Partial<AssistantInput["market"]>, input: Partial<AssistantInput> = {}) {
  const live = { isLive: true, state: "ok", bid: 2000, quoteStale: false } as const;
  return buildAssistantNote(
    {
      bot,
      summary: null,
      decimals: 2,
      ...input,
      market: { ...live, regime: { status: "unavailable", entry: null }, ...market },
    },
    t,
    "en",
  );
}

test("a reading is told in full", () => {
  const { chip, headline, lines } = note({ regime: ranging() });
  expect(chip).toEqual({ tone: "ok", text: "Updated 14:05 UTC" });
  expect(headline).toBe("Market type: Ranging");
  expect(lines).toEqual([
    "XAUUSD moved 0.00% over the last 120 hourly bars.",
    "Average hourly range is <0.01% of the last close, 1.0× its median over the last 486 bars.",
    "Grid fit with recent conditions: 80/100.",
    "From the last 500 closed MT4 H1 bars; the newest closed at Fri 21:00 UTC. It describes recent conditions, not a forecast.",
  ]);
});

test.each<[Partial<AssistantInput["market"]>, string, string]>([
  [
    { isLive: false, regime: ranging() },
    "No price data",
    "Recent MT4 prices are not available here",
  ],
  [{ state: "market_closed", regime: ranging() }, "Market closed", "Market type: Ranging"],
  [{ regime: { status: "loading", entry: null } }, "Reading bars…", "Reading recent MT4 bars"],
  [
    { quoteStale: true, regime: ranging({ stale: true }) },
    "Prices delayed",
    "Market type: Ranging",
  ],
  [{ regime: ranging({ stale: true }) }, "Older reading", "Market type: Ranging"],
  [{ regime: ranging({ computedAtUtc: null }) }, "Older reading", "Market type: Ranging"],
  [{}, "No market reading", "Market type not available right now"],
  [{ bid: null }, "No price data", "Recent MT4 prices are not available here"],
])("%j reads %s", (market, chip, headline) => {
  expect(note(market)).toMatchObject({ chip: { text: chip }, headline });
});

describe("a grid's range", () => {
  const summary = simSummary({ gridRange: [1900, 2000] });
  test.each([
    [1950, "Inside the grid range 1,900.00 – 2,000.00, 50% of the way up from the lower bound."],
    [1900.01, "Inside the grid range 1,900.00 – 2,000.00, 1% of the way up from the lower bound."],
    [2000, "Inside the grid range 1,900.00 – 2,000.00, 100% of the way up from the lower bound."],
    [2010, "0.50% above the grid's upper bound of 2,000.00."],
    [1881, "1.00% below the grid's lower bound of 1,900.00."],
  ])("at a price of %d", (bid, line) => {
    expect(note({ bid }, { summary }).lines).toEqual([line, "No open positions."]);
  });

  test("leads the headline unless the bot has stopped", () => {
    expect(note({ bid: 2010 }, { summary }).headline).toBe("Price is above the grid range");
    const stopped = { summary, bot: { ...bot, status: "stopped" } as const };
    expect(note({ bid: 2010 }, stopped).headline).toBe("This bot is stopped");
  });
});

test.each([
  [
    [1990, 2005],
    "Nearest planned orders: 1,990.00 (0.50% below the price) and 2,005.00 (0.25% above it).",
  ],
  [[2000, 0], "Nearest planned order: 2,000.00 (0.00% below the price)."],
  [[0], undefined],
])("orders at %j", (prices, line) => {
  const orders = prices.map((price) => ({ price }) as SummaryOrder);
  const { lines } = note({}, { summary: simSummary({ orders }) });
  expect(lines.find((text) => text.startsWith("Nearest"))).toBe(line);
});
