import { PhoneStorage } from "../browser/storage";

interface BrowserStore {
  /** The stored text, or null. */
  get(key: string): string | null;
  /** Whether the text was stored. */
  set(key: string, text: string): boolean;
  /** `set` for what changes with every price: a phone's disk gets the newest within half a minute. */
  setLater(key: string, text: string): boolean;
  remove(key: string): void;
  keys(): string[];
}

/** The device's storage map. */
export const browserStore = storeIn(() => localStorage);

/** A storage map for as long as the app runs. */
export const runStore = storeIn(() => sessionStorage);

/** Where storage is blocked or full, nothing is there and nothing stays. */
function storeIn(storage: () => Storage): BrowserStore {
  const attempt = <T>(access: (storage: Storage) => T, fallback: T): T => {
    try {
      return access(storage());
    } catch {
      return fallback;
    }
  };
  const attemptWrite = (write: (storage: Storage) => void) =>
    attempt((map) => {
      write(map);
      return true;
    }, false);
  return {
    get: (key) => attempt((map) => map.getItem(key), null),
    set: (key, text) => attemptWrite((map) => map.setItem(key, text)),
    setLater: (key, text) =>
      attemptWrite((map) => {
        if (map instanceof PhoneStorage) map.setItemLater(key, text);
        else map.setItem(key, text);
      }),
    remove: (key) => void attemptWrite((map) => map.removeItem(key)),
    keys: () =>
      attempt(
        (map) =>
          Array.from({ length: map.length }, (_, i) => map.key(i)).filter((key) => key !== null),
        [],
      ),
  };
}
