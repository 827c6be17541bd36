import { createContext, useContext } from "react";
import type { MarketState } from "../market/marketState";
import { type Store, useStore, useStoreValue } from "../platform/createStore";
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

/** One thing out of the data; see `useStoreValue` for what `select` may give. */
export function useDataValue<T>(select: (data: DataContext) => T): T {
  return useStoreValue(useDataStore(), select);
}

/** A value that may still be on its way. */
type Loadable<T> = { loading: true; data: null } | { loading: false; data: T };

/** The feed's state, once it is known. */
export function useMarketState(): Loadable<MarketState> {
  const market = useDataValue((data) => data.marketState);
  const awaited = market.state === "connecting" || market.state === "awaiting_data";
  return awaited ? { loading: true, data: null } : { loading: false, data: market };
}
