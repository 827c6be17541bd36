import { expect, test } from "vitest";
import { advancePilot } from "./advancePilot";
import { pilotView } from "./pilotView";
import { PILOT_BARS, startedPilot } from "./testPilot";

const toUtc = (brokerSec: number) => brokerSec - 7200;

test("a run is told in USD on the user's capital, measured against all of the notional", () => {
  const session = startedPilot("trend", { symbol: "USDJPY", usdToQuote: 150 });
  Object.assign(session.state, {
    // Sizes of new orders don't change what a result is measured against.
    investmentQuote: 15_000_000,
    cash: 150_120_000,
    realizedQuote: 300_000,
    tradeCount: 1,
    last: 150,
    lots: [{ id: 1, side: "long", qty: 1000, entry: 120, opened: 7200, entryFee: 30_000 }],
    equity: [[10_800, 151_500_000]],
  });
  session.lastEquity = 150_150_000;
  expect(pilotView(session, toUtc)).toMatchObject({
    price: 150,
    returnPct: expect.closeTo(0.1, 9),
    returnUsd: expect.closeTo(10, 9),
    realizedUsd: 20,
    floatingUsd: -10,
    winRatePct: null,
    exposureUsedPct: 0.1,
    positions: [{ id: 1, qty: 10, pnlUsd: 2, openedUtc: 0 }],
    equity: [[3600, 1]],
  });
});

test("the countdown to a checkpoint ends at none left", () => {
  const session = startedPilot("grid", { guards: { stopLossPct: 0, takeProfitPct: 0 } });
  expect(pilotView(session, toUtc)).toMatchObject({ barsToCheckpoint: 24 });
  advancePilot(session, PILOT_BARS, 4);
  expect(pilotView(session, toUtc).barsToCheckpoint).toBe(20);
  session.mark.bars = 30;
  expect(pilotView(session, toUtc).barsToCheckpoint).toBe(0);
  session.rhythm = { ...session.rhythm, everyBars: 0 };
  expect(pilotView(session, toUtc).barsToCheckpoint).toBeNull();
});
