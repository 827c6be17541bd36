import { isRecent } from "../../platform/isRecent";
import { siteNow } from "../clock/siteNow";
import type { CandleHistory } from "./candleHistory";
import { fetchHistory } from "./fetchHistory";
import type { CandleTimeframe } from "./timeframes";

const TIMEOUT_MS = 30_000;
/** One that went out before the phone slept may never be answered. */
const SHARED_FOR_MS = 5000;

interface SharedHistory extends CandleHistory {
  /** When it was asked for, by `siteNow()`. */
  askedMs: number;
}

interface SharedRequest {
  /** The most bars that anybody wants. */
  count: number;
  /** By the phone's clock; null until it has gone out. */
  sentMs: number | null;
  /** How many still want them. */
  askers: number;
  abort: AbortController;
  answer: Promise<SharedHistory | null>;
}

/** The newest request that is under way, by market. */
const requests = new Map<string, SharedRequest>();

/** A market's closed bars, at least so many: bots that ask before an answer is there share it. */
export function fetchSharedHistory(
  symbol: string,
  timeframe: CandleTimeframe,
  count: number,
  signal: AbortSignal,
): Promise<SharedHistory | null> {
  const underWay = requests.get(`${symbol} ${timeframe}`);
  const request =
    underWay && canServe(underWay, count) ? underWay : newRequest(symbol, timeframe, count);
  request.count = Math.max(request.count, count);
  request.askers += 1;
  const leave = () => {
    request.askers -= 1;
    if (request.askers === 0) request.abort.abort();
  };
  signal.addEventListener("abort", leave);
  return request.answer.finally(() => signal.removeEventListener("abort", leave));
}

/** What has gone out can't bring more bars than it asked for. */
function canServe({ abort, sentMs, count: asked }: SharedRequest, count: number): boolean {
  if (abort.signal.aborted) return false;
  return sentMs === null || (asked >= count && isRecent(sentMs, SHARED_FOR_MS));
}

/** Goes out once everybody has asked who does so in the same moment. */
function newRequest(symbol: string, timeframe: CandleTimeframe, count: number): SharedRequest {
  const market = `${symbol} ${timeframe}`;
  const abort = new AbortController();
  const answer = Promise.resolve().then(send);
  const request: SharedRequest = { count, sentMs: null, askers: 0, abort, answer };
  requests.set(market, request);
  return request;

  async function send(): Promise<SharedHistory | null> {
    const sentMs = Date.now();
    request.sentMs = sentMs;
    const { count } = request;
    const { signal } = abort;
    const history = await fetchHistory({ symbol, timeframe, count, signal, timeoutMs: TIMEOUT_MS });
    if (requests.get(market) === request) requests.delete(market);
    // The answer may have set the clock.
    return history && { ...history, askedMs: siteNow() - (Date.now() - sentMs) };
  }
}
