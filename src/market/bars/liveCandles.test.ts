/*
 * Feeds followMarket a sequence of site answers and prices, and compares the open bars left at the
 * end. Answers and prices are placed by seconds after the opening of one M15 bar, so 899 is its
 * last second and 901 lies in the next bar. The site's closed bars end just before its bar in
 * progress.
 */
import { expect, test } from "vitest";
import { barsUpTo, historyReply, quoteOf } from "../testMarket";
import { type CandleHistory, validateCandleHistory } from "./candleHistory";
import { followMarket, NO_CANDLES } from "./liveCandles";

/** The opening of an M15 bar, on the broker's clock and in UTC. */
const OPENED = 1_750_258_800;
/**
 * The broker's clock runs three hours ahead here; followMarket gets the same difference from
 * brokerNow and receivedAtUtc.
 */
const OPENED_UTC = OPENED - 3 * 3600;

/** What the site answers some seconds later: its bar in progress ends at `close`, if it has one. */
function answer(after: number, close?: number, closedBars = 0): CandleHistory {
  // With one closed bar the bar in progress opens at 900, and the first one counts as closed.
  const time = OPENED + closedBars * 900;
  const forming = { time, open: 10, high: 12, low: 9, close, volume: 5 };
  const reply = historyReply(barsUpTo(time - 900, 3), {
    receivedAtUtc: OPENED_UTC + after,
    brokerNow: OPENED + after,
    forming: close && { ...forming, basis: "M1+bid", subBars: 1 },
  });
  return validateCandleHistory(reply, { symbol: "XAUUSD", timeframe: "M15", count: 500 });
}

const price = (after: number, bid: number) =>
  quoteOf("XAUUSD", {
    bid,
    lastTradeUtc: OPENED_UTC + after,
    lastUpdated: (OPENED_UTC + after) * 1000,
  });

/** The open bars after some news: when they began, and their four prices. */
function barsAfter(...news: (CandleHistory | ReturnType<typeof price> | null)[]) {
  let live = NO_CANDLES;
  for (const item of news) {
    const isAnswer = item !== null && "candles" in item;
    // Only one side changes per item: an answer keeps the last price, a price or null keeps the
    // last answer.
    live = followMarket(live, isAnswer ? item : live.history, isAnswer ? live.quote : item);
  }
  return live.open.map(({ time, open, high, low, close }) => [
    time - OPENED,
    open,
    high,
    low,
    close,
  ]);
}

const early = answer(100, 11);
/**
 * One second before the bar ends, so a price at 901 has an age between 900 and 1800 and opens the
 * next bar.
 */
const late = answer(899, 11);

// A bar reads as seconds since the opening, then open, high, low, close. When the site answers
// 11.5 after prices of 13 and 11, the high of 13 stays, though the site reports 12, and the close
// becomes 11.5. A price at 1800 is two whole bars after the opening, so it neither moves the bar
// nor begins another. In the last row the site's own bar opens at 10 but keeps the 13 seen before.
test.each([
  ["a price moves the bar", [early, price(101, 13)], [[0, 10, 13, 9, 13]]],
  ["it keeps what it reached", [early, price(101, 13), price(103, 8)], [[0, 10, 13, 8, 8]]],
  [
    "and so it does when the site has seen less, but ends at the site's newer price",
    [early, price(101, 13), price(103, 11), answer(110, 11.5)],
    [[0, 10, 13, 9, 11.5]],
  ],
  ["an earlier bar's price says nothing", [early, price(-1, 13)], [[0, 10, 12, 9, 11]]],
  ["nor does one after a long silence", [early, price(1800, 13)], [[0, 10, 12, 9, 11]]],
  ["without a current price it stands", [early, price(101, 13), null], [[0, 10, 13, 9, 13]]],
  ["until the site answers", [early, price(101, 13), null, answer(110)], []],
  ["without a bar there is nothing to move", [answer(100), price(101, 13)], []],
  [
    "the first price after its end begins the next bar",
    [late, price(901, 13), price(903, 10)],
    [
      [0, 10, 12, 9, 11],
      [900, 13, 13, 10, 10],
    ],
  ],
  [
    "which outlives an answer from before",
    [late, price(901, 13), answer(899, 11.5), price(903, 12)],
    [
      [0, 10, 12, 9, 11.5],
      [900, 13, 13, 12, 12],
    ],
  ],
  [
    "and one that doesn't tell of it yet",
    [late, price(901, 13), answer(902)],
    [
      [0, 10, 12, 9, 11],
      [900, 13, 13, 13, 13],
    ],
  ],
  [
    "the site's own one takes its place",
    [late, price(901, 13), answer(910, 12, 1)],
    [[900, 10, 13, 9, 12]],
  ],
])("%s", (_, news, bars) => {
  expect(barsAfter(...news)).toEqual(bars);
});
