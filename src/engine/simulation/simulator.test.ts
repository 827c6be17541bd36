import { expect, test } from "vitest";
import { mt4OffsetSec } from "../../market/clock/brokerClock";
import { type BotEvent, botTimeline } from "./botTimeline";
import { matchingCheckpoint, type SimCheckpoint, simInputsKey } from "./simCheckpoint";
import { type SimulationInput, simulateBot } from "./simulator";

const HOUR = 3600;
const OFFSET = 2 * HOUR;
/** A Wednesday's midnight on the broker's clock; its hours count from here. */
const DAY = Date.UTC(2025, 0, 15) / 1000;

const brokerMs = (hour: number) => (DAY + hour * HOUR - OFFSET) * 1000;
const utcSec = (hour: number) => DAY + hour * HOUR - OFFSET;

function barsOf(fromHour: number, closes: number[]) {
  return closes.map((close, i) => {
    const open = closes[i - 1] ?? close;
    const [high, low] = [Math.max(open, close), Math.min(open, close)];
    return { time: DAY + (fromHour + i) * HOUR, open, high, low, close };
  });
}

const event = (kind: BotEvent["kind"], hour: number): BotEvent => ({ kind, atMs: brokerMs(hour) });

/** A DCA bot on 10,000 USD of gold, created at 10:20. */
function input(changes: Partial<SimulationInput> = {}): SimulationInput {
  return {
    bot: {
      id: "bot_1",
      engine: "dca",
      symbol: "XAUUSD",
      params: {
        baseOrder: 1,
        safetyOrder: 1,
        safetyOrderCount: 1,
        priceDeviationPct: 5,
        takeProfitPct: 1,
      },
      investmentUsd: 10_000,
      createdAtMs: brokerMs(10 + 1 / 3),
      spread: 0,
    },
    bars: barsOf(8, [2000, 2000, 2000, 2010]),
    timeframe: "H1",
    offset: () => OFFSET,
    usdToQuote: 1,
    events: [],
    checkpoint: null,
    quote: null,
    nowMs: brokerMs(12.5),
    ...changes,
  };
}

test("a bot starts with the bar it was created in and is valued on its own capital", () => {
  const { summary } = simulateBot(input({ quote: { price: 2004 } }));
  expect(summary).toMatchObject({
    waiting: false,
    startedUtc: utcSec(10),
    lastBarCloseUtc: utcSec(12),
    nextBarCloseUtc: utcSec(13),
    markPrice: 2004,
    markFromQuote: true,
    cumulativeUsd: 10,
    cumulativePct: 0.1,
    realizedUsd: 0,
    exposurePct: 50.1,
    winRatePct: null,
    positions: [{ qty: 2.5, entryPrice: 2000, markPrice: 2004, openedUtc: utcSec(11), pnlUsd: 10 }],
    orders: [
      { tag: "safety", price: 1900 },
      { tag: "tp", price: 2020, qty: 2.5 },
    ],
    fills: [{ atUtc: utcSec(11), side: "buy", tag: "base", pnlUsd: null }],
    equity: [
      [utcSec(11), 0],
      [utcSec(12), 0.25],
    ],
    gridRange: null,
    gridTooTight: false,
    gap: false,
  });
  const inYen = simulateBot(input({ usdToQuote: 150 }));
  expect(inYen.summary.positions).toMatchObject([{ qty: 375 }]);
});

test("a result in percent is rounded once, for every page that writes it", () => {
  const bot = { ...input().bot, investmentUsd: 1000 };
  const { summary } = simulateBot(input({ bot, quote: { price: 2028.2 } }));
  expect(summary).toMatchObject({ cumulativeUsd: 7.05, cumulativePct: 0.71 });
});

test("an open position bears half the spread as the cost of its entry", () => {
  const bot = { ...input().bot, spread: 2 };
  const { summary } = simulateBot(input({ bot, quote: { price: 2000 } }));
  expect(summary.positions).toMatchObject([{ entryPrice: 2000, pnlUsd: -2.5 }]);
});

test("the next bar closes after the last one also by a slow clock", () => {
  const { summary } = simulateBot(input({ nowMs: brokerMs(11.9) }));
  expect([summary.lastBarCloseUtc, summary.nextBarCloseUtc]).toEqual([utcSec(12), utcSec(13)]);
  const saturday = simulateBot(input({ nowMs: brokerMs(3 * 24 + 12) }));
  expect(saturday.summary.nextBarCloseUtc).toBe(utcSec(5 * 24 + 2));
});

test("a bar is traded or not by what the bot was told before its close", () => {
  const bars = barsOf(8, [2000, 2000, 2000, 2000, 2000]);
  const events = [event("start", 11.5), event("pause", 10.5)];
  const { summary } = simulateBot(input({ bars, events }));
  expect(summary.fills.map(({ atUtc }) => atUtc)).toEqual([utcSec(12)]);
  expect(summary.equity).toHaveLength(3);
});

test("a bot resumed in the hour that New York's clock shows twice trades on", () => {
  const sunday = (hour: number, minute: number) => Date.UTC(2026, 10, 1, hour, minute);
  const events: BotEvent[] = [
    { kind: "pause", atMs: sunday(5, 30) },
    { kind: "resume", atMs: sunday(6, 10) },
  ];
  const { isPausedAt } = botTimeline(events, mt4OffsetSec);
  expect(isPausedAt(Date.UTC(2026, 10, 2) / 1000)).toBe(false);
});

test("a stop within a bar closes the position at that bar's open", () => {
  const bars = barsOf(8, [2000, 2000, 2000, 2010, 2015, 2100]);
  const stopped = simulateBot(input({ bars, events: [event("stop", 12.25)] }));
  expect(stopped.checkpoint.state.lastBarTime).toBe(DAY + 11 * HOUR);
  expect(stopped.summary).toMatchObject({
    stopped: true,
    nextBarCloseUtc: null,
    positions: [],
    orders: [],
    realizedUsd: 25,
    recentTrades: [{ closedUtc: utcSec(12.25), exit: 2010, qty: 2.5, pnlUsd: 25 }],
  });
  expect(stopped.summary.fills.at(-1)).toMatchObject({ tag: "stop-bot", pnlUsd: 25 });
});

test("a bar that ends with the stop is still traded", () => {
  const bars = barsOf(8, [2000, 2000, 2000, 2010, 2015]);
  const { summary } = simulateBot(input({ bars, events: [event("stop", 12)] }));
  expect(summary).toMatchObject({ lastBarCloseUtc: utcSec(12), recentTrades: [{ exit: 2010 }] });
});

test("a stop after the last bar waits for a price and is then final", () => {
  const first = simulateBot(input());
  const late = { events: [event("stop", 12.25)], bars: [] };
  const unpriced = simulateBot(input({ ...late, checkpoint: first.checkpoint }));
  expect(unpriced.summary.stopped).toBe(false);

  const quote = { price: 2008 };
  const priced = simulateBot(input({ ...late, quote, checkpoint: unpriced.checkpoint }));
  expect(priced.summary).toMatchObject({ realizedUsd: 20, markPrice: 2010, markFromQuote: false });
  const bars = barsOf(14, [2100, 2200]);
  const later = simulateBot(input({ ...late, bars, quote, checkpoint: priced.checkpoint }));
  expect(later).toEqual(priced);
});

test("a run resumes from its checkpoint, leaves it untouched and notices missing bars", () => {
  const bars = barsOf(8, [2000, 2000, 2000, 2010, 1990, 1880, 1950, 2050]);
  const whole = simulateBot(input({ bars }));
  const half = simulateBot(input({ bars: bars.slice(0, 5) }));
  const stored = JSON.stringify(half.checkpoint);

  const resumed = simulateBot(input({ bars: bars.slice(3), checkpoint: JSON.parse(stored) }));
  expect(resumed).toEqual(whole);
  const gapped = simulateBot(input({ bars: bars.slice(6), checkpoint: half.checkpoint }));
  expect(gapped.summary.gap).toBe(true);
  expect(JSON.stringify(half.checkpoint)).toBe(stored);
});

test("a new price alone copies nothing", () => {
  const { checkpoint } = simulateBot(input());
  expect(simulateBot(input({ checkpoint, quote: { price: 1 } })).checkpoint).toBe(checkpoint);
});

test("an empty first history doesn't cost the bot its warm-up", () => {
  const params = { lookbackBars: 2, breakoutBufferPct: 0.1, stopLossPct: 5 };
  const bot = { ...input().bot, engine: "breakout" as const, params };
  const empty = simulateBot(input({ bot, bars: [] }));
  expect(empty.summary).toMatchObject({ waiting: true, markPrice: null, cumulativeUsd: 0 });

  const { summary } = simulateBot(
    input({ bot, bars: barsOf(8, [2000, 2000, 2010]), checkpoint: empty.checkpoint }),
  );
  expect(summary.fills).toMatchObject([{ price: 2010, tag: "entry" }]);
});

test("a history that begins after the bot did leaves a gap", () => {
  expect(simulateBot(input({ bars: barsOf(11, [2000]) })).summary.gap).toBe(true);
});

test("a checkpoint counts only for the bot and the settings it was made with", () => {
  const { bot } = input();
  const { checkpoint } = simulateBot(input());
  expect(matchingCheckpoint(checkpoint, bot, "H1")).toBe(checkpoint);
  const changed: [SimCheckpoint | null, typeof bot, "H1" | "H4"][] = [
    [checkpoint, bot, "H4"],
    [checkpoint, { ...bot, params: { ...bot.params, takeProfitPct: 2 } }, "H1"],
    [checkpoint, { ...bot, spread: 0.4 }, "H1"],
    [checkpoint, { ...bot, id: "bot_2" }, "H1"],
    [{ ...checkpoint, v: 1 } as unknown as SimCheckpoint, bot, "H1"],
    [null, bot, "H1"],
  ];
  for (const [stored, asked, timeframe] of changed) {
    expect(matchingCheckpoint(stored, asked, timeframe)).toBeNull();
  }
});

test("the inputs key lists the parameters by name", () => {
  const bot = { ...input().bot, params: { b: 1e-7, B: 2, a: 0.5 }, createdAtMs: 5, spread: 0.3 };
  expect(simInputsKey(bot)).toBe("dca|XAUUSD|5|B=2,a=0.5,b=1e-7|spread=0.3");
  expect(simInputsKey({ ...bot, spread: undefined })).toBe("dca|XAUUSD|5|B=2,a=0.5,b=1e-7");
});
