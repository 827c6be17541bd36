import { createContext, type RefObject, use } from "react";
import type { View } from "react-native";

/** Moves the page, or the body of the dialog, that something stands in. */
export interface PageScroll {
  toTop(): void;
  /** Scrolls until a part of it has its top in sight, with some room above it. */
  bringIntoView(part: RefObject<View | null>, room?: number): void;
  /**
   * Scrolls as little as it takes to have all of a part in sight that is partly there, its top before
   * its end, with some room around it. While the user types, nothing moves.
   */
  reveal(part: RefObject<View | null>, room?: number, animated?: boolean): void;
  /** Moves on by a distance at once. */
  scrollBy(distance: number): void;
  /** Tells whenever it has moved, until the returned function is called. */
  onMove(listener: () => void): () => void;
}

export const ScrollContext = createContext<PageScroll>({
  toTop() {},
  bringIntoView() {},
  reveal() {},
  scrollBy() {},
  onMove: () => () => {},
});

/** Does nothing where nothing scrolls. */
export function usePageScroll(): PageScroll {
  return use(ScrollContext);
}
