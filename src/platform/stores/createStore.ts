import { useSyncExternalStore } from "react";
import { createSignal } from "./createSignal";

/** A value that many places read and watch. */
export interface ReadableStore<T> {
  get(): T;
  subscribe(listener: () => void): () => void;
}

export interface Store<T> extends ReadableStore<T> {
  /** Replaces the value and tells every subscriber, unless it is the same value. */
  set(next: T): void;
}

export function createStore<T>(initial: T): Store<T> {
  let value = initial;
  const changed = createSignal<[]>();
  return {
    get: () => value,
    set(next) {
      if (Object.is(next, value)) return;
      value = next;
      changed.tell();
    },
    subscribe: changed.listen,
  };
}

export function useStore<T>(store: ReadableStore<T>): T {
  return useSyncExternalStore(store.subscribe, store.get);
}

/**
 * One thing out of a store, which redraws its reader only when it changed. `select` picks what the
 * store holds or works out a plain value; a record made afresh would redraw for ever.
 */
export function useStoreValue<T, Value>(
  store: ReadableStore<T>,
  select: (value: T) => Value,
): Value {
  const read = () => select(store.get());
  return useSyncExternalStore(store.subscribe, read);
}
