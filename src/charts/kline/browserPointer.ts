import type { View } from "react-native";

/** What a mouse wheel asks of a chart: to move by a distance, or to zoom around `x`. */
export interface Wheel {
  drag(distance: number): void;
  spread(factor: number, x: number): void;
}

/** Listens to what only browsers have; gives the operation that stops it. */
export function listenToWheel(_view: View | null, _wheel: Wheel): () => void {
  return () => {};
}

/** The left edge that a pinch's middle is counted from. */
export function pinchOrigin(_view: View | null): number {
  return 0;
}
