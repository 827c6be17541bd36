import { currentOrNextDailyBreak, currentOrNextWeekend } from "../../market/clock/marketHours";

/** What happens next to the trading hours, UTC milliseconds. */
export type MarketEvent =
  /** It is the weekend. */
  | { kind: "reopen"; fxMs: number; metalsMs: number }
  /** Currencies trade again, gold and oil not yet. */
  | { kind: "metalsReopen"; atMs: number }
  /** It is the daily break of gold and oil. */
  | { kind: "inBreak"; untilMs: number }
  | { kind: "break"; startMs: number; endMs: number }
  | { kind: "weekendClose"; atMs: number };

export function nextMarketEvent(nowMs: number): MarketEvent {
  const { closeMs, fxReopenMs, metalsReopenMs } = currentOrNextWeekend(nowMs);
  if (nowMs >= fxReopenMs) return { kind: "metalsReopen", atMs: metalsReopenMs };
  if (nowMs >= closeMs) return { kind: "reopen", fxMs: fxReopenMs, metalsMs: metalsReopenMs };
  const { startMs, endMs } = currentOrNextDailyBreak(nowMs);
  if (nowMs >= startMs) return { kind: "inBreak", untilMs: endMs };
  if (startMs < closeMs) return { kind: "break", startMs, endMs };
  return { kind: "weekendClose", atMs: closeMs };
}
