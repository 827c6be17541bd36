import { parseJson } from "../requests/requestJson";
import { browserStore } from "./browserStore";

/** A value kept as JSON under a key. It is parsed only after somebody else has written it. */
export interface StoredJson<T> {
  get(): T;
  /** Whether the value is stored. `setLater` is for what changes with every price. */
  set(value: T): boolean;
  setLater(value: T): boolean;
}

interface Storing<T> {
  /** What is stored of a value, if not just that. */
  toStore?(value: T): unknown;
  /** Where an earlier version kept the value: it holds until the first change. */
  earlierKey?: string;
}

export function storedJson<T>(
  key: string,
  read: (value: unknown) => T,
  { toStore, earlierKey }: Storing<T> = {},
): StoredJson<T> {
  let known: { text: string | null; value: T } | null = null;
  const write = (how: "set" | "setLater", value: T) => {
    const text = JSON.stringify(toStore ? toStore(value) : value);
    const isStored = browserStore[how](key, text);
    if (isStored) known = { text, value };
    return isStored;
  };
  return {
    get() {
      const text = browserStore.get(key) || (earlierKey ? browserStore.get(earlierKey) : null);
      if (known?.text !== text) known = { text, value: read(parseJson(text)) };
      return known.value;
    },
    set: (value) => write("set", value),
    setLater: (value) => write("setLater", value),
  };
}
