import { useCallback, useSyncExternalStore } from "react";
import { onAppEvent } from "../appEvents";
import type { StoredJson } from "./storedJson";

/** A stored value, read again whenever the named app-wide event is raised or another page stores. */
export function useStored<T>({ get }: Pick<StoredJson<T>, "get">, eventName: string): T {
  const subscribe = useCallback(
    (changed: () => void) => {
      const stops = [eventName, "storage"].map((event) => onAppEvent(event, changed));
      return () => {
        for (const stop of stops) stop();
      };
    },
    [eventName],
  );
  return useSyncExternalStore(subscribe, get);
}
