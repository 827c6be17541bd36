import { barsSufficientForRange, type ChartRange } from "../market/ranges";
import { defaultDecimals } from "../market/symbols";
import { asFlag, asIs, asNumber, asText } from "../platform/fields";
import { listOf, recordReader, tolerantReader } from "../platform/recordReader";
import { requestJson } from "../platform/requests/requestJson";
import { createStore } from "../platform/stores/createStore";
import type { CompositeDataProvider } from "./CompositeDataProvider";

const REFRESH_MS = 10_000;

interface PricePoint {
  /** As the site sends it: points are drawn in their order. */
  time: unknown;
  price: number;
}

/** A symbol's price line over a chart range. */
export interface PriceSeries {
  points: PricePoint[];
  /** The highest, the middle and the lowest price. */
  yLabels: [number, number, number];
  currentPrice: number;
  minPrice: number;
  maxPrice: number;
  decimals: number;
}

export interface ShownSeries {
  loading: boolean;
  data: PriceSeries | null;
  error: string | null;
  status: "loading" | "loaded" | "insufficient" | "empty" | "error" | "unavailable";
  /** How many bars the site answered with. */
  returned: number | null;
}

const NOTHING = { loading: false, data: null, error: null, returned: null };
const LOADING: ShownSeries = { ...NOTHING, loading: true, status: "loading" };

/** Keeps one chart's price line current. A failed refresh leaves the line as it is. */
export function createPriceSeriesReader(
  provider: Pick<CompositeDataProvider, "subscribeAvailability">,
  symbol: string,
  range: ChartRange,
) {
  const state = createStore(LOADING);
  let request: AbortController | null = null;

  function abandon(): void {
    request?.abort();
    request = null;
  }

  async function load(): Promise<void> {
    abandon();
    const current = new AbortController();
    request = current;
    const next = await fetchSeries(symbol, range, current.signal);
    if (request !== current) return;
    request = null;
    if (next.status !== "error" || !state.get().data) state.set(next);
  }

  /** Without a line it begins as "loading", unlike the tries that follow by themselves. */
  function refetch(): void {
    if (!state.get().data) state.set(LOADING);
    void load();
  }

  function start(): () => void {
    const loadUnlessUnderWay = () => {
      if (!request) void load();
    };
    void load();
    const timer = setInterval(loadUnlessUnderWay, REFRESH_MS);
    const stopAvailability = provider.subscribeAvailability((_, ranges) => {
      const hasEnough = ranges.find((row) => row.range === range)?.sufficient;
      if (hasEnough === false) {
        abandon();
        state.set({ ...NOTHING, status: "unavailable" });
      } else if (hasEnough && !state.get().data) {
        loadUnlessUnderWay();
      }
    }, symbol);
    return () => {
      clearInterval(timer);
      stopAvailability();
      abandon();
    };
  }

  return { state, start, refetch };
}

async function fetchSeries(
  symbol: string,
  range: ChartRange,
  signal: AbortSignal,
): Promise<ShownSeries> {
  const reply = await requestJson(`/api/market/candles?symbol=${symbol}&range=${range}`, {
    signal,
  });
  if (reply.failure) return failed(reply.failure);
  if (!reply.ok) return failed(`Candle endpoint returned HTTP ${reply.status}`);
  const { ok, error, candles } = readReply(reply.body);
  if (!ok || !candles) return failed(error || "candle_fetch_failed");
  const points = candles.map(({ time, close }) => ({ time, price: close }));
  const returned = points.length;
  if (returned === 0) return { ...NOTHING, status: "empty", returned };
  if (!barsSufficientForRange(range, returned)) {
    return { ...NOTHING, status: "insufficient", returned };
  }
  return { ...NOTHING, status: "loaded", returned, data: seriesOf(points, symbol) };
}

function failed(error: string): ShownSeries {
  return { ...NOTHING, status: "error", error };
}

const readReply = tolerantReader({
  ok: asFlag,
  error: asText,
  candles: listOf(recordReader({ close: asNumber }, { time: asIs })),
});

function seriesOf(points: PricePoint[], symbol: string): PriceSeries {
  const prices = points.map((point) => point.price);
  const minPrice = Math.min(...prices);
  const maxPrice = Math.max(...prices);
  const decimals = defaultDecimals(symbol);
  const middle = Number(((minPrice + maxPrice) / 2).toFixed(decimals));
  return {
    points,
    yLabels: [maxPrice, middle, minPrice],
    currentPrice: prices.at(-1) ?? maxPrice,
    minPrice,
    maxPrice,
    decimals,
  };
}
