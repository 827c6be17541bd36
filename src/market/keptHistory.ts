/*
 * Saves each series of bars in `browserStore` as compact rows and builds a full history from them
 * again. An index of keys, the last saved first, decides which series goes when there are too
 * many. What is read back passes the same check as the site's answers, because stored text can
 * have any shape.
 */
import { browserStore } from "../platform/browserStore";
import { asList, asRecord, asText, type Fields, readEach } from "../platform/fields";
import { parseJson } from "../platform/requestJson";
import { type CandleHistory, type HistoryRequest, validateCandleHistory } from "./candleHistory";
import type { CandleTimeframe } from "./timeframes";

const KEY = "halvoquin_kline_v1:";
const INDEX_KEY = `${KEY}index`;
const MOST_BARS = 1000;
const MOST_SERIES = 16;

/** Keeps a history's bars on the device, for a chart opened while the site can't answer. */
export function rememberShownHistory(history: CandleHistory): void {
  const last = history.candles.at(-1);
  if (!last) return;
  const key = keyOf(history);
  // Retained bars may be older than the device's own, so they are saved only if their last bar is
  // later. This also spares a recalled history from being written back.
  if (history.historySource === "retained" && newestKept(browserStore.get(key)) >= last.time)
    return;

  const bars = history.candles
    .slice(-MOST_BARS)
    .map(({ time, open, high, low, close, volume }) => [time, open, high, low, close, volume]);
  browserStore.set(key, JSON.stringify({ receivedAtUtc: history.receivedAtUtc, bars }));

  const known = readEach(parseJson(browserStore.get(INDEX_KEY)), asText);
  if (known[0] === key) return;
  const latestFirst = [key, ...known.filter((other) => other !== key)];
  // A 17th series pushes out the one at the end of the index. Its bars must go too, as no later
  // call would find their key there.
  for (const old of latestFirst.slice(MOST_SERIES)) browserStore.remove(old);
  browserStore.set(INDEX_KEY, JSON.stringify(latestFirst.slice(0, MOST_SERIES)));
}

/** The newest bars that the device keeps, marked stale. */
export function recallShownHistory(
  symbol: string,
  timeframe: CandleTimeframe,
  count: number,
): CandleHistory | null {
  const request = { symbol, timeframe, count };
  const kept = readKept(browserStore.get(keyOf(request)));
  const candles = (asList(kept?.bars) ?? []).slice(-count).map((bar) => {
    // The order must match the rows that `rememberShownHistory` writes. A row that isn't a list
    // leaves every field undefined, for the check below to judge.
    const [time, open, high, low, close, volume] = asList(bar) ?? [];
    return { time, open, high, low, close, volume };
  });
  if (candles.length === 0) return null;
  try {
    return validateCandleHistory(
      {
        ok: true,
        source: "mt4",
        symbol,
        timeframe,
        requested: count,
        returned: candles.length,
        candles,
        stale: true,
        historySource: "retained",
        reason: "kept_on_device",
        receivedAtUtc: kept?.receivedAtUtc,
        brokerNow: null,
        forming: null,
      },
      request,
    );
  } catch {
    // Kept bars that fail the check count as none, so the caller sees the same null as for a
    // series never saved.
    return null;
  }
}

function keyOf({ symbol, timeframe }: Pick<HistoryRequest, "symbol" | "timeframe">): string {
  return `${KEY}${symbol}:${timeframe}`;
}

function readKept(text: string | null | undefined): Fields | null {
  return asRecord(parseJson(text));
}

function newestKept(text: string | null): number {
  const newest = asList(asList(readKept(text)?.bars)?.at(-1))?.[0];
  // With nothing readable kept, 0 lies below the time of a real bar, so even retained bars get
  // saved.
  return Number.isInteger(newest) ? (newest as number) : 0;
}
