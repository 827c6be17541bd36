import { requestJson } from "../platform/requestJson";
import { type CandleHistory, type HistoryRequest, validateCandleHistory } from "./candleHistory";

export interface FetchHistoryRequest extends HistoryRequest {
  /** Whether bars that the site kept from an earlier read will do. */
  fallback?: boolean;
  signal?: AbortSignal;
  timeoutMs?: number;
}

export interface HistoryFailure {
  ok: false;
  code: string;
}

export function historyRequestUrl(
  symbol: string,
  timeframe: string,
  count: number,
  fallback: boolean,
): string {
  const query = { symbol, tf: timeframe, count: `${count}`, ...(fallback && { fallback: "1" }) };
  return `/api/market/history?${new URLSearchParams(query)}`;
}

/** The newest closed bars from the site, checked; or why there are none. Never throws. */
export async function fetchHistory(
  request: FetchHistoryRequest,
): Promise<CandleHistory | HistoryFailure> {
  const { symbol, timeframe, count, fallback = false, signal, timeoutMs } = request;
  const url = historyRequestUrl(symbol, timeframe, count, fallback);
  const reply = await requestJson(url, { signal, timeoutMs });
  if (!reply.ok) return { ok: false, code: "history_request_failed" };
  try {
    return validateCandleHistory(reply.body, request);
  } catch (error) {
    return { ok: false, code: (error as Error).message };
  }
}
