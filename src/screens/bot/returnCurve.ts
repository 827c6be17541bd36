import type { SimSummary } from "../../engine/simulation/simSummary";
import { BAR_SECONDS } from "../../market/bars/timeframes";

type Run = Pick<SimSummary, "equity" | "startedUtc" | "timeframe">;

/** A bot's returns from the 0 that it started at; a long run has lost that end of its curve. */
export function returnCurve({ equity, startedUtc, timeframe }: Run): SimSummary["equity"] {
  const firstClose = equity[0]?.[0] ?? 0;
  if (!startedUtc || startedUtc >= firstClose) return equity;
  return firstClose - startedUtc > BAR_SECONDS[timeframe] ? equity : [[startedUtc, 0], ...equity];
}
