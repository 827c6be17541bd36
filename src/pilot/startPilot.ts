import type { EngineId } from "../engine/catalog";
import { warmupBars } from "../engine/engineParams";
import { SIM_NOTIONAL_USD } from "../engine/simulation/simTerms";
import { createSimState } from "../engine/state";
import { warmUp } from "../engine/warmUp";
import type { PriceBar } from "../market/bars/candle";
import { BAR_SECONDS } from "../market/bars/timeframes";
import { copyStopSettings } from "./checkpoints";
import { pushLog } from "./pilotLog";
import type { PilotSession, PilotSteering } from "./pilotSession";
import { clampSteering, engineParams, steeringProblem } from "./steering";

type Chosen =
  | "engine"
  | "symbol"
  | "timeframe"
  | "capitalUsd"
  | "usdToQuote"
  | "steering"
  | "rhythm"
  | "guards";

export interface PilotStartInput extends Pick<PilotSession, Chosen> {
  /** The first bar to trade; at least one comes before it. */
  startIndex: number;
  /** Closed bars, oldest first. */
  bars: PriceBar[];
}

/**
 * The first bar to trade of a run that is to start some bars back, as far as the warm-up leaves
 * them; null while too few are loaded.
 */
export function startIndexFor(
  engine: EngineId,
  steering: PilotSteering,
  barCount: number,
  startBack: number,
): number | null {
  const earliest = warmupBars(engine, clampSteering(engine, steering).params) + 2;
  return barCount > earliest + 1 ? Math.max(earliest, barCount - startBack) : null;
}

/** A new run, warmed up on the bars before its first. Throws a short code for what can't run. */
export function startPilot(input: PilotStartInput): PilotSession {
  const { engine, symbol, timeframe, capitalUsd, usdToQuote, bars } = input;
  const startIndex = Math.min(Math.max(1, Math.floor(input.startIndex)), bars.length - 1);
  const first = bars[startIndex];
  const last = bars[startIndex - 1];
  if (!first || !last) throw new Error("pilot_needs_bars");
  const steering = clampSteering(engine, input.steering);
  if (steeringProblem(engine, steering, symbol)) throw new Error("pilot_bad_steering");

  const baseQuote = SIM_NOTIONAL_USD * usdToQuote;
  const params = engineParams(engine, steering);
  const state = createSimState({ engine, params, investmentQuote: baseQuote, symbol });
  state.investmentQuote = (baseQuote * steering.exposurePct) / 100;
  warmUp(state, bars.slice(0, startIndex));

  const session: PilotSession = {
    v: 1,
    engine,
    symbol,
    timeframe,
    barSeconds: BAR_SECONDS[timeframe],
    capitalUsd,
    usdToQuote,
    baseQuote,
    state,
    steering,
    rhythm: copyStopSettings(input.rhythm),
    guards: copyStopSettings(input.guards),
    status: "running",
    reason: null,
    live: false,
    mark: { bars: 0, equity: baseQuote, price: last.close },
    lastEquity: baseQuote,
    startBar: first.time,
    idleBars: 0,
    log: [],
  };
  pushLog(session, { kind: "start" });
  return session;
}
