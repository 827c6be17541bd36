import { expect, test } from "vitest";
import { newCheckpoint } from "../../engine/simulation/simCheckpoint";
import { mt4OffsetSec } from "../../market/clock/brokerClock";
import { settleStop } from "./settleStop";

const HOUR = 3600;

test("a stop at the weekend comes at Friday's last price, though only Monday tells of it", () => {
  const midnight = Date.UTC(2025, 5, 14) / 1000;
  const barAt = (time: number) => ({ time, open: 2000, high: 2000, low: 2000, close: 2000 });
  const bars = [barAt(midnight - 2 * HOUR), barAt(midnight - HOUR), barAt(midnight + 49 * HOUR)];
  const bot = {
    id: "bot_one",
    engine: "grid" as const,
    symbol: "XAUUSD",
    params: {},
    investmentUsd: 1000,
    createdAtMs: 0,
  };
  const input = {
    bot,
    bars,
    timeframe: "H1" as const,
    offset: mt4OffsetSec,
    usdToQuote: 1,
    events: [{ kind: "stop" as const, atMs: Date.parse("2025-06-14T12:00Z") }],
    checkpoint: newCheckpoint(bot, "H1", 1),
    quote: { price: 2100 },
    nowMs: Date.parse("2025-06-16T00:10Z"),
    askedMs: Date.parse("2025-06-16T00:10Z"),
  };
  expect(settleStop(input)).toMatchObject({ bars: bars.slice(0, 2), quote: null });
});
