import type { CustomRequest } from "../../src/backtest/custom/checkCustomRequest";
import type { RunFailure } from "../../src/backtest/custom/customJob";
import { engineParamsProblem, warmupBars } from "../../src/engine/engineParams";
import { SIM_NOTIONAL_USD } from "../../src/engine/simulation/simTerms";
import { BAR_SECONDS } from "../../src/market/bars/timeframes";
import { usdToQuote } from "../bots/runBots";
import { lastTick } from "../market/priceBars";
import { BacktestRun } from "./BacktestRun";
import { pastOf } from "./pastOf";
import { runThrough } from "./runThrough";

const DAY = 86_400;
const MAX_BARS = 100_000;
const FEWEST_BARS = 20;

/** Runs an engine with a user's settings up to now, unless it couldn't trade. */
export async function runCustom(request: CustomRequest, now: number) {
  const { symbol, engine, params, source, timeframe, days } = request;
  const past = pastOf(source === "mt4" ? "mt4" : "dukascopy-all", now);
  const asked = days === null ? past.since : Math.max(past.since, now - days * DAY);
  // The market is open on five days of seven.
  const newest = now - (MAX_BARS * BAR_SECONDS[timeframe] * 7) / 5;
  const since = Math.max(asked, newest);
  const { price } = lastTick(symbol, since);
  if (engineParamsProblem(engine, params, { symbol, price, spread: null })) {
    return failure("invalid_params", "each grid step has to be wider than the spread");
  }
  const investmentQuote = SIM_NOTIONAL_USD * usdToQuote(symbol, now);
  const run = new BacktestRun({ symbol, engine, params, investmentQuote, timeframe });
  await runThrough(symbol, [run], since, now);
  const result = run.result(past.toClock);
  if (result.period.bars < warmupBars(engine, params) + FEWEST_BARS) {
    return failure("not_enough_bars");
  }
  return {
    ok: true as const,
    kind: "custom",
    clock: past.clock,
    source,
    request,
    limits: { truncated: newest > asked, maxBars: MAX_BARS },
    ...result,
  };
}

const failure = (code: string, message?: string) => ({
  ok: false as const,
  error: { code, message } satisfies RunFailure,
});
