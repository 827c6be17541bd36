import { warmupBars } from "../../src/engine/engineParams";
import { engineTimeframe } from "../../src/engine/engineTimeframe";
import { simulateBot } from "../../src/engine/simulation/simulator";
import { BAR_SECONDS } from "../../src/market/bars/timeframes";
import { mt4OffsetSec, utcMsToBroker } from "../../src/market/clock/brokerClock";
import type { CanonicalSymbol } from "../../src/market/symbols";
import { roundTo } from "../../src/platform/roundTo";
import { MAX_BARS } from "../market/availability";
import { feedClock, siteNow } from "../market/clock";
import { INSTRUMENTS } from "../market/instruments";
import { closedBars, lastTick } from "../market/priceBars";
import type { Site } from "../site";
import { activeBots, type BotBook, type KeptBot } from "./BotBooks";

/** Brings an owner's bots up to now. One that has come to its stop gives its money back. */
export function runBots(site: Site, { bots, wallet }: BotBook): void {
  for (const bot of activeBots(bots)) {
    const { record } = bot;
    const { checkpoint, summary } = simulate(site, bot);
    bot.run = { checkpoint, summary };
    record.pnlUsd = summary.cumulativeUsd;
    record.pnlPct = summary.cumulativePct;
    record.equityUsd = roundTo(record.investmentUsd + record.pnlUsd, 2);
    record.lastRunAt = new Date(siteNow(site)).toISOString();
    if (!summary.stopped) continue;
    record.status = "stopped";
    record.finalEquityUsd = record.equityUsd;
    if (wallet) wallet.balanceUsd = roundTo(wallet.balanceUsd + record.equityUsd, 2);
  }
}

function simulate(site: Site, { record, events, run }: KeptBot) {
  const { id, engine, symbol, params, investmentUsd, spread } = record;
  const createdAtMs = Date.parse(record.createdAt);
  const timeframe = engineTimeframe(engine, params);
  const span = BAR_SECONDS[timeframe];
  const { now, isLive } = feedClock(site, symbol);
  const { price, isOpen } = lastTick(symbol, now);
  const warmup = (warmupBars(engine, params) + 3) * span;
  const since =
    run?.checkpoint.state.lastBarTime ?? utcMsToBroker(createdAtMs, mt4OffsetSec) - warmup;
  const missing = Math.ceil(Math.max(now - since, 0) / span) + 1;
  return simulateBot({
    bot: { id, engine, symbol, params, investmentUsd, createdAtMs, spread },
    bars: closedBars(symbol, span, Math.min(missing, MAX_BARS), now),
    timeframe,
    offset: mt4OffsetSec,
    usdToQuote: usdToQuote(symbol, now),
    events,
    checkpoint: run?.checkpoint ?? null,
    quote: isLive && isOpen ? { price } : null,
    nowMs: siteNow(site),
  });
}

export function usdToQuote(symbol: CanonicalSymbol, now: number): number {
  const { quote } = INSTRUMENTS[symbol];
  return quote === "USD" ? 1 : lastTick(`USD${quote}` as CanonicalSymbol, now).price;
}
