import { type RefObject, useLayoutEffect, useRef } from "react";
import { useWindowDimensions, type View } from "react-native";
import { usePageScroll } from "../../ui";

/**
 * Keeps a part of the page where it is seen while what stands above it follows a press. Call what
 * this returns before the change that the press makes.
 */
export function useHeldPlace(
  page: RefObject<View | null>,
  part: RefObject<View | null>,
  isFollowing: boolean,
): () => void {
  const { scrollBy } = usePageScroll();
  const { height } = useWindowDimensions();
  const held = useRef<number>(null);
  const place = () => windowTop(part) - windowTop(page);
  useLayoutEffect(() => {
    if (held.current === null) return;
    const moved = place() - held.current;
    const wasInSight = windowTop(part) - moved < height;
    held.current = isFollowing ? place() : null;
    if (wasInSight) scrollBy(moved);
  });
  return () => {
    held.current = place();
  };
}

/** Where the top of a view is in the window; a view that isn't shown counts as at its top. */
function windowTop(view: RefObject<View | null>): number {
  return view.current?.getBoundingClientRect().top ?? 0;
}
