import { createStore, type ReadableStore } from "./createStore";
import { onReturn } from "./onReturn";

const AGAIN_MS = 15_000;

/** Undefined until the first try has ended, null while no try brought an answer. */
export type Answer<T> = T | null | undefined;

/**
 * One answer of the site for everyone who reads it. While there is none, or the last one is older
 * than `lastsMs`, the site is asked whenever a reader comes, when the app returns to the foreground
 * and every few seconds. A failed try (`ask` gives null and never throws) leaves an earlier answer.
 */
export function askAgain<T>(
  ask: () => Promise<T | null>,
  lastsMs = Number.POSITIVE_INFINITY,
): ReadableStore<Answer<T>> {
  const answer = createStore<Answer<T>>(undefined);
  let isAsking = false;
  let endsAt = 0;
  const askIfNeeded = async () => {
    if (isAsking || Date.now() < endsAt) return;
    isAsking = true;
    const next = await ask();
    isAsking = false;
    if (next !== null) endsAt = Date.now() + lastsMs;
    answer.set(next ?? answer.get() ?? null);
  };

  let readers = 0;
  let stopAsking = () => {};
  const startAsking = () => {
    const timer = setInterval(askIfNeeded, AGAIN_MS);
    const stopWatching = onReturn(askIfNeeded);
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  };
  return {
    get: answer.get,
    subscribe(listener) {
      const unsubscribe = answer.subscribe(listener);
      if (readers++ === 0) stopAsking = startAsking();
      void askIfNeeded();
      return () => {
        unsubscribe();
        if (--readers === 0) stopAsking();
      };
    },
  };
}
