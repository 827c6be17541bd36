import { useEffect, useMemo } from "react";
import type { RangeCapability } from "../market/ranges";
import { createStore, useStore } from "../platform/stores/createStore";
import type { CompositeDataProvider } from "./CompositeDataProvider";
import { useDataValue } from "./useData";

export interface AvailableRanges {
  loading: boolean;
  data: RangeCapability[];
}

/** Which chart ranges have enough bars for a symbol. */
export function useAvailableRanges(symbol: string): AvailableRanges {
  const provider = useDataValue((data) => data.provider);
  const reader = useMemo(() => createRangeReader(provider, symbol), [provider, symbol]);
  useEffect(() => reader.start(), [reader]);
  return useStore(reader.state);
}

export function createRangeReader(
  provider: Pick<CompositeDataProvider, "getAvailableRanges" | "subscribeAvailability">,
  symbol: string,
) {
  const read = (): AvailableRanges => {
    const data = provider.getAvailableRanges(symbol);
    return { loading: data.every((row) => row.status === "unknown"), data };
  };
  const state = createStore(read());
  const start = () => {
    state.set(read());
    return provider.subscribeAvailability((_, data) => state.set({ loading: false, data }), symbol);
  };
  return { state, start };
}
