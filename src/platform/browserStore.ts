import { PhoneStorage } from "./browser/storage";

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

/** The device's storage map. Where storage is blocked or full, nothing is there and nothing stays. */
export const browserStore: BrowserStore = {
  get(key) {
    try {
      return localStorage.getItem(key);
    } catch {
      return null;
    }
  },
  set(key, text) {
    return stores(() => localStorage.setItem(key, text));
  },
  setLater(key, text) {
    return stores(() => {
      if (localStorage instanceof PhoneStorage) localStorage.setItemLater(key, text);
      else localStorage.setItem(key, text);
    });
  },
  remove(key) {
    try {
      localStorage.removeItem(key);
    } catch {
      // The entry stays; its readers cope with any text.
    }
  },
  keys() {
    try {
      return Array.from({ length: localStorage.length }, (_, i) => localStorage.key(i)).filter(
        (key) => key !== null,
      );
    } catch {
      return [];
    }
  },
};

function stores(write: () => void): boolean {
  try {
    write();
    return true;
  } catch {
    return false;
  }
}
