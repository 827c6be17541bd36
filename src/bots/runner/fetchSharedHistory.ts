import type { CandleHistory } from "../../market/candleHistory";
import { fetchHistory } from "../../market/fetchHistory";
import type { EngineTimeframe } from "../engine/engineTimeframe";

const TIMEOUT_MS = 30_000;

interface SharedRequest {
  /** The most bars that anybody wants. */
  count: number;
  /** How many still want them. */
  askers: number;
  abort: AbortController;
  answer: Promise<CandleHistory | null>;
}

/** Requests that are about to go out, by market. */
const planned = new Map<string, SharedRequest>();

/** A market's closed bars, at least so many: bots that ask in the same moment share one request. */
export function fetchSharedHistory(
  symbol: string,
  timeframe: EngineTimeframe,
  count: number,
  signal: AbortSignal,
): Promise<CandleHistory | null> {
  const market = `${symbol} ${timeframe}`;
  const request: SharedRequest = planned.get(market) ?? {
    count: 0,
    askers: 0,
    abort: new AbortController(),
    answer: Promise.resolve().then(() => {
      planned.delete(market);
      const { count, abort } = request;
      const { signal } = abort;
      return fetchHistory({ symbol, timeframe, count, signal, timeoutMs: TIMEOUT_MS });
    }),
  };
  planned.set(market, request);
  request.count = Math.max(request.count, count);
  request.askers += 1;
  const leave = () => {
    request.askers -= 1;
    if (request.askers === 0) request.abort.abort();
  };
  signal.addEventListener("abort", leave);
  return request.answer.finally(() => signal.removeEventListener("abort", leave));
}
