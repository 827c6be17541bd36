import { createContext, useContext, useSyncExternalStore } from "react";
import type { MarketState } from "../market/marketState";
import type { Quote } from "../market/quote";
import { type Store, useStore } from "../platform/createStore";
import type { DataContext } from "./createDataStore";

export type { DataContext };

export const DataStoreContext = createContext<Store<DataContext> | null>(null);

function useDataStore(): Store<DataContext> {
  const store = useContext(DataStoreContext);
  if (!store) throw new Error("useData must be used within a DataProviderWrapper");
  return store;
}

/** Everything, renewed at least once a second: for whole screens. */
export function useData(): DataContext {
  return useStore(useDataStore());
}

/**
 * One thing out of the data, which redraws its reader only when it changed. `select` picks what the
 * data holds or works out a plain value; a record made afresh would redraw for ever.
 */
export function useDataValue<T>(select: (data: DataContext) => T): T {
  const store = useDataStore();
  const read = () => select(store.get());
  return useSyncExternalStore(store.subscribe, read, read);
}

/** A value that may still be on its way. */
export type Loadable<T> = { loading: true; data: null } | { loading: false; data: T };

export function useQuote(symbol: string): Loadable<Quote> {
  const quote = useDataValue((data) => data.getQuote(symbol));
  return quote ? { loading: false, data: quote } : { loading: true, data: null };
}

/** The feed's state, once it is known. */
export function useMarketState(): Loadable<MarketState> {
  const market = useDataValue((data) => data.marketState);
  const awaited = market.state === "connecting" || market.state === "awaiting_data";
  return awaited ? { loading: true, data: null } : { loading: false, data: market };
}
