import { keepEqual } from "../keepEqual";
import { onReturn } from "../onReturn";
import { createStore, type ReadableStore } from "../stores/createStore";

const AGAIN_MS = 15_000;

/** Undefined until the first try has ended, null while no try brought an answer. */
export type Answer<T> = T | null | undefined;

/**
 * One answer of the site for everyone who reads it. While there is none, or the last one has held for
 * as long as `lastsMs` says, the site is asked whenever a reader comes, when the app returns to the
 * foreground and every few seconds. A failed try (`ask` gives null and never throws) leaves an earlier
 * answer. When nobody reads any more, a failure is forgotten and a try gets the signal to stop; what it
 * answers all the same is there for the next reader. `earlier` stands until the first answer.
 */
export function askAgain<T>(
  ask: (signal: AbortSignal) => Promise<T | null>,
  lastsMs: (answer: T) => number = () => Number.POSITIVE_INFINITY,
  earlier?: Answer<T>,
): ReadableStore<Answer<T>> {
  const answer = createStore(earlier);
  let readers = 0;
  let attempt: AbortController | null = null;
  /** From the last answer until it is too old; a clock that was set back lies before it. */
  let holds = { fromMs: 0, toMs: 0 };
  const askIfNeeded = async () => {
    const nowMs = Date.now();
    if (attempt || (nowMs >= holds.fromMs && nowMs < holds.toMs)) return;
    attempt = new AbortController();
    const { signal } = attempt;
    const next = await ask(signal);
    attempt = null;
    const held = answer.get();
    if (next !== null) {
      const fromMs = Date.now();
      holds = { fromMs, toMs: fromMs + lastsMs(next) };
      answer.set(keepEqual(held, next));
    } else if (readers > 0) {
      // Whoever came after the signal awaits a try of their own.
      if (signal.aborted) void askIfNeeded();
      else answer.set(held ?? null);
    }
  };

  let stopAsking = () => {};
  const startAsking = () => {
    const timer = setInterval(askIfNeeded, AGAIN_MS);
    const stopWatching = onReturn(() => {
      // The phone may have cut its connection meanwhile.
      attempt?.abort();
      void askIfNeeded();
    });
    return () => {
      clearInterval(timer);
      stopWatching();
      attempt?.abort();
      if (answer.get() === null) answer.set(undefined);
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
