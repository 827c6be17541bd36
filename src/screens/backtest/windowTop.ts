import type { RefObject } from "react";
import type { View } from "react-native";

/** Where the top of a view is in the window; a view that isn't shown counts as at its top. */
export function windowTop(view: RefObject<View | null>): number {
  return view.current?.getBoundingClientRect().top ?? 0;
}
