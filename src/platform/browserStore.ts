/** The storage map as its readers and writers take it, so that a fake one can stand in. */
export interface BrowserStore {
  /** The stored text, or null. */
  get(key: string): string | null;
  /** Whether the text was stored. */
  set(key: string, text: string): boolean;
  remove(key: string): void;
  keys(): string[];
}

/** The device's storage map; null where there is none. */
export function browserStore(): BrowserStore | null {
  if (typeof localStorage === "undefined") return null;
  return {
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
      const keys: string[] = [];
      try {
        for (let i = 0; i < localStorage.length; i++) {
          const key = localStorage.key(i);
          if (key !== null) keys.push(key);
        }
      } catch {
        // What was listed so far is the answer.
      }
      return keys;
    },
  };
}
