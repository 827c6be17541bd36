import { type ReactNode, useEffect, useRef } from "react";
import { View } from "react-native";
import { afterPaint } from "../platform/afterPaint";
import { usePageScroll } from "./pageScroll";

/** Leaves what was pressed in sight as well. */
const ROOM_ABOVE = 120;

/** Comes into sight as soon as it is there: what a press has opened, or how that ended. */
export function InSight({ children }: { children: ReactNode }) {
  const { bringIntoView } = usePageScroll();
  const self = useRef<View>(null);
  // After the page has gone where its link leads.
  // biome-ignore lint/correctness/useExhaustiveDependencies: later the user decides what is in sight
  useEffect(() => afterPaint(() => bringIntoView(self, ROOM_ABOVE)), []);
  return <View ref={self}>{children}</View>;
}
