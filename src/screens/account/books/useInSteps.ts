import { useDeferredValue } from "react";

/** About as many as a phone shows at once. */
const FIRST = 12;

/** The start of a long list at once, so that a press is answered, and right after it the rest. */
export function useInSteps<T>(list: T[]): T[] {
  return useDeferredValue(list, list.slice(0, FIRST));
}
