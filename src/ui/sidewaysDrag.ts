import { Gesture } from "react-native-gesture-handler";

/** A drag has this many units to show its direction. */
const SIDEWAYS = 6;
const STEEP = 10;

/** One finger that moves to the left or right. A steeper way is left to the page, which scrolls. */
export const sidewaysDrag = () =>
  Gesture.Pan().maxPointers(1).activeOffsetX([-SIDEWAYS, SIDEWAYS]).failOffsetY([-STEEP, STEEP]);
