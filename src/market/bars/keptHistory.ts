/*
 * Stores the bars of recently shown charts in the browser, one entry per symbol and timeframe, and
 * rebuilds a history from them on request. An index entry lists the keys with the latest written
 * first and decides which series gives way. What is read back passes through the same validation
 * as a site's answer, so damaged entries come out as null.
 */
import { asList, asNumber, asText, readEach } from "../../platform/fields";
import { listOf, recordReader } from "../../platform/recordReader";
import { parseJson } from "../../platform/requests/requestJson";
import { browserStore } from "../../platform/stores/browserStore";
import { type CandleHistory, type HistoryRequest, validateCandleHistory } from "./candleHistory";
import type { CandleTimeframe } from "./timeframes";

const KEY = "halvoquin_kline_v1:";
const INDEX_KEY = `${KEY}index`;
const MOST_BARS = 1000;
const MOST_SERIES = 16;

/** Keeps a history's bars on the device, for a chart opened while the site can't answer. */
export function rememberShownHistory(history: CandleHistory): void {
  const last = history.candles.at(-1);
  // An empty history leaves the bars kept earlier in place.
  if (!last) return;
  const key = keyOf(history);
  // Retained bars must reach further than the kept ones; an equal newest time isn't enough. Others
  // replace them even when older.
  if (history.historySource === "retained" && newestKept(key) >= last.time) return;

  // toCandle reads these six values back by position, so both must keep the same order.
  const bars = history.candles
    .slice(-MOST_BARS)
    .map(({ time, open, high, low, close, volume }) => [time, open, high, low, close, volume]);
  browserStore.setLater(key, JSON.stringify({ receivedAtUtc: history.receivedAtUtc, bars }));

  const known = readEach(parseJson(browserStore.get(INDEX_KEY)), asText);
  // Already in front, so the order stands and the index needs no write.
  if (known[0] === key) return;
  const latestFirst = [key, ...known.filter((other) => other !== key)];
  // With sixteen known series and a new one, the list holds seventeen and the last loses its bars.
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
  const kept = readKept(keyOf(request));
  if (!kept || kept.bars.length === 0) return null;
  const candles = kept.bars.slice(-count);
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
        receivedAtUtc: kept.receivedAtUtc,
        brokerNow: null,
        forming: null,
      },
      request,
    );
  } catch {
    return null;
  }
}

function keyOf({ symbol, timeframe }: Pick<HistoryRequest, "symbol" | "timeframe">): string {
  return `${KEY}${symbol}:${timeframe}`;
}

const readSeries = recordReader({ receivedAtUtc: asNumber, bars: listOf(toCandle) });

function readKept(key: string) {
  return readSeries(parseJson(browserStore.get(key)));
}

/**
 * Gives 0 when nothing readable is kept, so that any real bar time counts as newer.
 */
function newestKept(key: string): number {
  return asNumber(readKept(key)?.bars.at(-1)?.time) ?? 0;
}

/**
 * Values aren't checked here: what isn't a list gives six undefined fields, which is why
 * newestKept tests the time itself.
 */
function toCandle(bar: unknown) {
  const [time, open, high, low, close, volume] = asList(bar) ?? [];
  return { time, open, high, low, close, volume };
}
