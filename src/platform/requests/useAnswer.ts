import { useMemo } from "react";
import { useStore } from "../stores/createStore";
import { type Answer, askAgain } from "./askAgain";

/**
 * What `ask` answers to the current question, for one reader: asked anew whenever the question changes,
 * and again as `askAgain` does. Both functions have to be the same at every draw.
 */
export function useAnswer<Question extends string, T>(
  ask: (question: Question, signal: AbortSignal) => Promise<T | null>,
  question: Question,
  lastsMs?: (answer: T) => number,
): Answer<T> {
  const answer = useMemo(
    () => askAgain((signal) => ask(question, signal), lastsMs),
    [ask, question, lastsMs],
  );
  return useStore(answer);
}
