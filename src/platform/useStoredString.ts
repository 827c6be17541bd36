import { useCallback, useSyncExternalStore } from "react";
import { onAppEvent } from "./appEvents";
import { browserStore } from "./browserStore";

/** The text stored under a key, read again whenever the named app-wide event is raised. */
export function useStoredString(key: string, eventName: string): string | null {
  const subscribe = useCallback(
    (changed: () => void) => {
      const onStorage = (event: StorageEvent) => {
        if (event.key === null || event.key === key) changed();
      };
      const stopEvent = onAppEvent(eventName, changed);
      window.addEventListener("storage", onStorage);
      return () => {
        stopEvent();
        window.removeEventListener("storage", onStorage);
      };
    },
    [key, eventName],
  );
  const read = () => browserStore.get(key);
  return useSyncExternalStore(subscribe, read, read);
}
