import type { View } from "react-native";

// A phone's page leaves a touch to whoever recognised it, and has no mouse wheel.

/** What a mouse wheel does to a chart. */
export interface Wheel {
  drag(distance: number): void;
  /** Widens the bars by `factor` around `x`. */
  spread(factor: number, x: number): void;
}

/** Gives the operation that stops listening. */
export function listenToWheel(_view: View | null, _wheel: Wheel): () => void {
  return () => {};
}

/** Keeps a browser's page still while two fingers move on the view, or one while `isHeld`. */
export function keepPageStill(_view: View | null, _isHeld: boolean): () => void {
  return () => {};
}

/** The left edge that the middle of a pinch is counted from. */
export function pinchOrigin(_view: View | null): number {
  return 0;
}
