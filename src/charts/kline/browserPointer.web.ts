/*
 * Turns the mouse wheel over a chart into drags and zooms, until the returned operation is called.
 */
import type { View } from "react-native";
import type { Wheel } from "./browserPointer";

const ZOOM_PER_UNIT = 0.002;

export function listenToWheel(view: View | null, wheel: Wheel): () => void {
  const element = view as unknown as HTMLElement | null;
  const onWheel = (event: WheelEvent) => {
    event.preventDefault();
    const { deltaX, deltaY, clientX } = event;
    // The larger direction wins, so a slanted movement doesn't do both; a tie zooms.
    if (Math.abs(deltaX) > Math.abs(deltaY)) wheel.drag(-deltaX);
    else wheel.spread(Math.exp(-deltaY * ZOOM_PER_UNIT), clientX - pinchOrigin(view));
  };
  // Not passive, or preventDefault couldn't keep the page from scrolling along.
  element?.addEventListener("wheel", onWheel, { passive: false });
  return () => element?.removeEventListener("wheel", onWheel);
}

/** The gesture library counts a pinch's middle from the window's edge here. */
export function pinchOrigin(view: View | null): number {
  return (view as unknown as HTMLElement | null)?.getBoundingClientRect().left ?? 0;
}
