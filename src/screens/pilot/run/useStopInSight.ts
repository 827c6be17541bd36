import { type RefObject, useLayoutEffect, useRef } from "react";
import { Dimensions, type View } from "react-native";
import type { PilotSession } from "../../../pilot/pilotSession";
import { usePageScroll } from "../../../ui";

/** As much as a card has around its content. */
const ROOM = 16;

/**
 * A stop asks for more room than there was to fly: on a low screen what is to be decided goes before
 * the chart. Who goes on wants to see where. Only for whoever has left the cockpit, to prepare the next
 * settings below it, nothing moves. The function it gives says that the next stop is asked for.
 */
export function useStopInSight(
  cockpit: RefObject<View | null>,
  controls: RefObject<View | null>,
  { status, reason }: PilotSession,
): () => void {
  const isPaused = status === "paused";
  const { reveal, scrollBy } = usePageScroll();
  const drawn = useRef({ isPaused, height: 0 });
  const isAsked = useRef(false);
  useLayoutEffect(() => {
    const { top = 0, height = 0 } = cockpit.current?.getBoundingClientRect() ?? {};
    const before = drawn.current;
    // Who has pressed something in the cockpit is there, however little of it is in sight.
    const isPressed = !isPaused || reason === "manual" || isAsked.current;
    drawn.current = { isPaused, height };
    isAsked.current = false;
    if (isPaused === before.isPaused) return;
    const end = top + before.height;
    const hasLeft = !isPressed && end < Dimensions.get("window").height / 2;
    if (hasLeft) scrollBy(height - before.height);
    else if (isPaused) reveal(controls, ROOM);
    // At once: the next press may follow right away, and nothing is to glide from under it.
    else reveal(cockpit, ROOM, false);
  });
  return () => {
    isAsked.current = true;
  };
}
