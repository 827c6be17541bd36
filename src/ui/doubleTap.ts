import type { GestureResponderEvent, HostInstance } from "react-native";

/** Where a finger comes down or leaves, and when by the clock of the screen's events. */
interface Spot {
  x: number;
  y: number;
  ms: number;
}

/** From the first tap's end to the second touch, with some room for a slow thumb. */
const DOUBLE_TAP_MS = 350;
/** A thumb that taps twice strays less; the middles of neighbouring buttons are 34 apart or more. */
const NEAR = 24;

let touched: HostInstance | null = null;
let lastTap: (Spot & { hit: HostInstance | null }) | null = null;

/**
 * A touch begins on the innermost of what is drawn there. Tells whether it is the rest of a double
 * tap and misses what the first one hit, which has opened, moved or removed something.
 */
export function beginTouch({ x, y, ms }: Spot, target: HostInstance): boolean {
  touched = target;
  return (
    lastTap !== null &&
    ms - lastTap.ms < DOUBLE_TAP_MS &&
    Math.hypot(x - lastTap.x, y - lastTap.y) < NEAR &&
    !lastTap.hit?.contains(target)
  );
}

/** A button takes the touch, whichever part of it was hit. */
export function takeTouch({ currentTarget }: GestureResponderEvent): void {
  touched = currentTarget as HostInstance;
}

/** A touch can close the layer it is on; a browser's click would then reach what lay behind. */
export const isTouchedGone = () => touched?.isConnected === false;

/** The touch was a tap. One that missed leaves a third one to what the first has hit. */
export function endTap(spot: Spot, hasMissed: boolean): void {
  lastTap = { ...spot, hit: hasMissed && lastTap ? lastTap.hit : touched };
}
