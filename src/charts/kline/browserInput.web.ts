/*
 * Connects a chart to the wheel and touch events of its element in a browser. Both listeners are
 * added by listen, whose result removes them; a listener keeps the isHeld it was given, so a
 * change needs a new one.
 */
import type { View } from "react-native";
import type { Wheel } from "./browserInput";

/**
 * A wheel step of 100 down gives exp(-0.2), about 0.82, and one up about 1.22, so the two cancel
 * out.
 */
const ZOOM_PER_UNIT = 0.002;

export function listenToWheel(view: View | null, { drag, spread }: Wheel): () => void {
  return listen(view, "wheel", (event) => {
    event.preventDefault();
    const { deltaX, deltaY, clientX } = event;
    if (Math.abs(deltaX) > Math.abs(deltaY)) drag(-deltaX);
    else spread(Math.exp(-deltaY * ZOOM_PER_UNIT), clientX - pinchOrigin(view));
  });
}

export function keepPageStill(view: View | null, isHeld: boolean): () => void {
  return listen(view, "touchmove", (event) => {
    if (event.cancelable && (isHeld || event.touches.length > 1)) event.preventDefault();
  });
}

/** The gesture library counts from the window's edge here. */
export function pinchOrigin(view: View | null): number {
  return elementOf(view)?.getBoundingClientRect().left ?? 0;
}

function listen<Type extends "wheel" | "touchmove">(
  view: View | null,
  type: Type,
  listener: (event: HTMLElementEventMap[Type]) => void,
): () => void {
  const element = elementOf(view);
  // Browsers ignore preventDefault in a passive listener.
  element?.addEventListener(type, listener, { passive: false });
  return () => element?.removeEventListener(type, listener);
}

function elementOf(view: View | null): HTMLElement | null {
  return view as unknown as HTMLElement | null;
}
