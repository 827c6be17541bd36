import { closeAll } from "../engine/closeAll";
import { restateEquity } from "../engine/equity";
import { equityQuote } from "../engine/state";
import { stepBar } from "../engine/stepBar";
import type { PriceBar } from "../market/bars/candle";
import { checkpointAfter, isBeyondLossLimit } from "./checkpoints";
import { pushLog } from "./pilotLog";
import type { PilotSession, PilotStopReason } from "./pilotSession";

/**
 * Trades the bars that a run hasn't seen, `maxBars` at most, until one stops it. A live run that
 * waits for steering records them all instead. Gives the number of bars taken.
 */
export function advancePilot(
  session: PilotSession,
  bars: PriceBar[],
  maxBars = Number.POSITIVE_INFINITY,
): number {
  const { state, startBar } = session;
  let taken = 0;
  for (const bar of bars) {
    if (bar.time < startBar || bar.time <= (state.lastBarTime ?? 0)) continue;
    const isWaiting = session.status === "paused";
    if (isWaiting ? !session.live : taken >= maxBars) break;
    taken += 1;
    if (isWaiting) holdBar(session, bar);
    else if (tradeBar(session, bar)) break;
  }
  const newest = bars.at(-1);
  if (newest && newest.time <= (state.lastBarTime ?? 0)) session.live = true;
  return taken;
}

/** Stops a running session for steering. */
export function pausePilot(session: PilotSession, reason: "manual" | "gap" = "manual"): void {
  if (session.status === "running") stopAt(session, reason);
}

/** Whether the bar stopped the run. */
function tradeBar(session: PilotSession, bar: PriceBar): boolean {
  const { state, mark, lastEquity: equity } = session;
  const { nextId, tradeCount, last } = state;
  step(session, bar, true);
  mark.bars += 1;
  const price = last ?? mark.price;
  const reason = checkpointAfter(session, { nextId, tradeCount, price, equity });
  if (reason === "stopLoss") liquidate(session, bar);
  if (reason) stopAt(session, reason);
  return reason !== null;
}

/** Nothing fills while a run waits, but its loss limit holds. */
function holdBar(session: PilotSession, bar: PriceBar): void {
  step(session, bar, false);
  session.idleBars += 1;
  if (session.state.lots.length === 0 || !isBeyondLossLimit(session)) return;
  liquidate(session, bar);
  stopAt(session, "stopLoss");
}

function step(session: PilotSession, bar: PriceBar, trading: boolean): void {
  const { state, barSeconds } = session;
  stepBar(state, bar, { trading, recordEquity: true, fillTime: bar.time + barSeconds });
  session.lastEquity = equityQuote(state, bar.close);
}

function liquidate(session: PilotSession, { time, close }: PriceBar): void {
  const { state, barSeconds } = session;
  closeAll(state, close, time + barSeconds);
  restateEquity(state, close);
  session.lastEquity = equityQuote(state, close);
}

function stopAt(session: PilotSession, reason: PilotStopReason): void {
  session.status = "paused";
  session.reason = reason;
  pushLog(session, { kind: "checkpoint", reason });
}
