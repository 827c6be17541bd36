import { type ReactNode, useEffect, useState } from "react";
import { getDataProvider } from "./CompositeDataProvider";
import { createDataStore } from "./createDataStore";
import { DataStoreContext } from "./useData";

export function DataProviderWrapper({ children }: { children: ReactNode }) {
  const [data] = useState(() => createDataStore(getDataProvider()));
  useEffect(() => data.start(), [data]);
  return <DataStoreContext value={data.store}>{children}</DataStoreContext>;
}
