import { useEffect, useMemo } from "react";
import type { ChartRange } from "../market/ranges";
import { useStore } from "../platform/stores/createStore";
import { createPriceSeriesReader, type ShownSeries } from "./createPriceSeriesReader";
import { useDataValue } from "./useData";

interface PriceSeriesState extends ShownSeries {
  refetch(): void;
}

/** A symbol's price line over a chart range, kept current while a chart shows it. */
export function usePriceSeries(symbol: string, range: ChartRange = "1D"): PriceSeriesState {
  const provider = useDataValue((data) => data.provider);
  const reader = useMemo(
    () => createPriceSeriesReader(provider, symbol, range),
    [provider, symbol, range],
  );
  useEffect(() => reader.start(), [reader]);
  return { ...useStore(reader.state), refetch: reader.refetch };
}
