import type { Answer } from "../platform/askAgain";

/** What a screen has of something it asked for: `data` is null while it isn't there. */
export type LoadState<T, Failure extends string = "error"> =
  { status: "ready"; data: T } | { status: "loading" | Failure; data: null };

/** An answer as a screen's state; `failure` is what it calls a request that failed. */
export function loadStateOf<T, Failure extends string>(
  answer: Answer<T>,
  failure: Failure,
): LoadState<T, Failure> {
  if (answer === undefined) return { status: "loading", data: null };
  return answer === null ? { status: failure, data: null } : { status: "ready", data: answer };
}
