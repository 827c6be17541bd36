import { useLayoutEffect, useRef } from "react";
import { usePageScroll } from "../../ui/frameServices";

/**
 * Keeps a part of the page where it is seen while what stands above it follows a press. Call what
 * this returns before the change that the press makes.
 */
export function useHeldPlace(placeOnPage: () => number, isFollowing: boolean): () => void {
  const { scrollBy } = usePageScroll();
  const held = useRef<number>(null);
  useLayoutEffect(() => {
    if (held.current === null) return;
    const place = placeOnPage();
    scrollBy(place - held.current);
    held.current = isFollowing ? place : null;
  });
  return () => {
    held.current = placeOnPage();
  };
}
