/*
 * Checks what the rest of the market relies on: that bars of every width come from one walk, do
 * not depend on the request, keep the market's hours and agree with the single prices.
 */
import { expect, test } from "vitest";
import { BAR_SECONDS, CANDLE_TIMEFRAMES } from "../../src/market/bars/timeframes";
import { brokerToUtc, mt4OffsetSec } from "../../src/market/clock/brokerClock";
import { currentOrNextDailyBreak, currentOrNextWeekend } from "../../src/market/clock/marketHours";
import { closedBars, lastTick } from "./priceBars";

const NOW = Date.parse("2026-03-11T15:07:31Z") / 1000;

test("wider bars are made of the narrower ones inside them", () => {
  // At most 1,440 minutes a day, 10,000 reach back over more than six trading days, enough to fill
  // the older of the last two daily bars.
  const minutes = closedBars("XAUUSD", 60, 10_000, NOW);
  for (const timeframe of CANDLE_TIMEFRAMES) {
    const span = BAR_SECONDS[timeframe];
    const [bar] = closedBars("XAUUSD", span, 2, NOW);
    const inside = minutes.filter(({ time }) => bar && time >= bar.time && time < bar.time + span);
    expect(bar).toEqual({
      time: bar?.time,
      open: inside[0]?.open,
      high: Math.max(...inside.map(({ high }) => high)),
      low: Math.min(...inside.map(({ low }) => low)),
      close: inside.at(-1)?.close,
      volume: inside.reduce((sum, { volume }) => sum + volume, 0),
    });
  }
});

test("a bar is the same whenever and with however many others it is asked for", () => {
  const bars = closedBars("EURUSD", 3600, 50, NOW);
  // Nine days on, 300 hours still reach back past the first 50, so that all of those are compared.
  const later = closedBars("EURUSD", 3600, 300, NOW + 9 * 86_400);
  expect(later.filter(({ time }) => bars.some((bar) => bar.time === time))).toEqual(bars);
});

test.each(["XAUUSD", "EURUSD"] as const)("%s rests when the market does", (symbol) => {
  const isGold = symbol === "XAUUSD";
  // Two weeks with a change to summer time between them.
  const hours = closedBars(
    symbol,
    3600,
    isGold ? 230 : 240,
    Date.parse("2026-03-14T12:00Z") / 1000,
  );
  const opens = hours.map(({ time }) => brokerToUtc(time, mt4OffsetSec) * 1000);
  // Sunday 17:00 in New York is 22:00 UTC in winter time; gold starts an hour later.
  expect(opens[0]).toBe(Date.parse(isGold ? "2026-03-01T23:00Z" : "2026-03-01T22:00Z"));
  for (const open of opens) {
    const { closeMs, fxReopenMs, metalsReopenMs } = currentOrNextWeekend(open);
    expect(open < closeMs || open >= (isGold ? metalsReopenMs : fxReopenMs)).toBe(true);
    if (isGold) expect(open).toBeLessThan(currentOrNextDailyBreak(open).startMs);
  }
});

test("the price of every moment lies within its minute's bar and ends at its close", () => {
  const [bar] = closedBars("USDJPY", 60, 1, NOW);
  if (!bar) throw new Error("no bar");
  for (let second = 0; second < 60; second++) {
    const { price, isOpen } = lastTick("USDJPY", bar.time + second);
    expect(isOpen && price >= bar.low && price <= bar.high).toBe(true);
  }
  // A minute opens at the price where the one before it closed.
  expect(lastTick("USDJPY", bar.time + 60).price).toBe(bar.close);
});
