import { createContext, useContext } from "react";
import { type Store, useStore, useStoreValue } from "../platform/stores/createStore";
import type { DataContext } from "./createDataStore";

export type { DataContext };

export const DataStoreContext = createContext<Store<DataContext> | null>(null);

function useDataStore(): Store<DataContext> {
  const store = useContext(DataStoreContext);
  if (!store) throw new Error("useData must be used within a DataProviderWrapper");
  return store;
}

/** Everything. Its reader is drawn anew at least once a second: prefer `useDataValue`. */
export function useData(): DataContext {
  return useStore(useDataStore());
}

/** One thing out of the data; see `useStoreValue` for what `select` may give. */
export function useDataValue<T>(select: (data: DataContext) => T): T {
  return useStoreValue(useDataStore(), select);
}
