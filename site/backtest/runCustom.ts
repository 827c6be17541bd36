import type { CustomRequest } from "../../src/backtest/custom/checkCustomRequest";
import { warmupBars } from "../../src/bots/engine/engineParams";
import { SIM_NOTIONAL_USD } from "../../src/bots/simulation/simTerms";
import { BAR_SECONDS } from "../../src/market/timeframes";
import { usdToQuote } from "../bots/runBots";
import { BacktestRun } from "./BacktestRun";
import { pastOf } from "./pastOf";
import { runThrough } from "./runThrough";

const DAY = 86_400;
const MAX_BARS = 100_000;
const FEWEST_BARS = 20;

/** Runs an engine with a user's settings up to now; null when the period has too few bars for it. */
export async function runCustom(request: CustomRequest, now: number) {
  const { symbol, engine, params, source, timeframe, days } = request;
  const past = pastOf(source === "mt4" ? "mt4" : "dukascopy-all", now);
  const asked = days === null ? past.since : Math.max(past.since, now - days * DAY);
  // The market is open on five days of seven.
  const newest = now - (MAX_BARS * BAR_SECONDS[timeframe] * 7) / 5;
  const investmentQuote = SIM_NOTIONAL_USD * usdToQuote(symbol, now);
  const run = new BacktestRun({ symbol, engine, params, investmentQuote, timeframe });
  await runThrough(symbol, [run], Math.max(asked, newest), now);
  const result = run.result(past.toClock);
  if (result.period.bars < warmupBars(engine, params) + FEWEST_BARS) return null;
  return {
    ok: true,
    kind: "custom",
    clock: past.clock,
    source,
    request,
    limits: { truncated: newest > asked, maxBars: MAX_BARS },
    ...result,
  };
}
