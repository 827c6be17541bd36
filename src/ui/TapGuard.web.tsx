import { type MouseEvent, type ReactNode, type SyntheticEvent, useRef } from "react";
import type { HostInstance } from "react-native";
import { beginTouch, endTap, isTouchedGone } from "./doubleTap";

const spotOf = ({ clientX, clientY, timeStamp }: MouseEvent) => ({
  x: clientX,
  y: clientY,
  ms: timeStamp,
});

/** A browser tells of a tap as a touch, a mouse and a click, and counts a mouse's clicks itself. */
export function TapGuard({ children }: { children: ReactNode }) {
  const isMouse = useRef(false);
  const hasMissed = useRef(false);
  const keepMissed = (event: SyntheticEvent) => {
    if (!hasMissed.current && !isTouchedGone()) return;
    event.stopPropagation();
    // Or a text field would take the focus. A touch itself can't be prevented here.
    if (event.type !== "touchstart") event.preventDefault();
  };
  return (
    <div
      style={{ display: "contents" }}
      onPointerDownCapture={(event) => {
        isMouse.current = event.pointerType === "mouse";
        hasMissed.current = beginTouch(spotOf(event), event.target as unknown as HostInstance);
      }}
      onTouchStartCapture={keepMissed}
      onMouseDownCapture={(event) => {
        if (isMouse.current && event.detail === 1) hasMissed.current = false;
        keepMissed(event);
      }}
      onClickCapture={(event) => {
        // The keyboard and screen readers click without a pointer.
        if (event.detail === 0) return;
        endTap(spotOf(event), hasMissed.current);
        keepMissed(event);
      }}
    >
      {children}
    </div>
  );
}
