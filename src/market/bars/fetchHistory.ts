import { requestTimed } from "../clock/siteNow";
import { type CandleHistory, type HistoryRequest, validateCandleHistory } from "./candleHistory";

interface FetchHistoryRequest extends HistoryRequest {
  /** Whether bars that the site kept from an earlier read will do. */
  fallback?: boolean;
  signal?: AbortSignal;
  timeoutMs?: number;
}

/** The newest closed bars from the site, checked; null when it has none to trust. */
export async function fetchHistory(request: FetchHistoryRequest): Promise<CandleHistory | null> {
  const { symbol, timeframe, count, fallback, signal, timeoutMs } = request;
  const query = new URLSearchParams({ symbol, tf: timeframe, count: `${count}` });
  if (fallback) query.set("fallback", "1");
  const reply = await requestTimed(`/api/market/history?${query}`, { signal, timeoutMs });
  if (!reply.ok) return null;
  try {
    return validateCandleHistory(reply.body, request);
  } catch {
    return null;
  }
}
