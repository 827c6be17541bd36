interface BrowserStore {
  /** The stored text, or null. */
  get(key: string): string | null;
  /** Whether the text was stored. */
  set(key: string, text: string): boolean;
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
    try {
      localStorage.setItem(key, text);
      return true;
    } catch {
      return false;
    }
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
