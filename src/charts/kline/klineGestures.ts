import { type ComposedGesture, Gesture } from "react-native-gesture-handler";
import { sidewaysDrag } from "../../ui";
import type { Point } from "../pathThrough";

/** What a chart does when it is touched. */
interface KlineTouch {
  /** A finger came down. */
  begin(): void;
  drag(distance: number): void;
  /** The last finger left, at this speed in units a second. */
  release(speed: number): void;
  /** Two fingers moved to around `x` and spread by `factor`. */
  pinch(x: number, distance: number, factor: number): void;
  /** A finger rests at a point, or no longer does. */
  hold(point: Point | null): void;
  doubleTap(): void;
}

const HOLD_MS = 350;

/** A finger that rested for this long before it left doesn't set the picture gliding. */
const PAUSE_MS = 150;

export function klineGestures(touch: KlineTouch): ComposedGesture {
  let movedAt = 0;
  const drag = sidewaysDrag()
    .onBegin(touch.begin)
    .onChange(({ changeX }) => {
      movedAt = performance.now();
      touch.drag(changeX);
    })
    .onEnd(({ velocityX }, isDone) => {
      if (isDone) touch.release(performance.now() - movedAt < PAUSE_MS ? velocityX : 0);
    });

  let fingers = 0;
  let middle = 0;
  const pinch = Gesture.Pinch()
    .onStart(({ focalX, numberOfPointers }) => {
      fingers = numberOfPointers;
      middle = focalX;
    })
    .onChange(({ focalX, numberOfPointers, scaleChange }) => {
      // A finger that comes or goes moves the middle, but not the picture.
      const distance = numberOfPointers === fingers ? focalX - middle : 0;
      fingers = numberOfPointers;
      middle = focalX;
      touch.pinch(focalX, distance, scaleChange);
    })
    .onEnd(() => touch.release(0));

  // A pinch counts only once the fingers have spread, and by then the page would scroll with them.
  const grip = Gesture.Pan().minPointers(2).minDistance(0);

  const hold = Gesture.Pan()
    .maxPointers(1)
    .activateAfterLongPress(HOLD_MS)
    .onStart(({ x, y }) => touch.hold({ x, y }))
    .onUpdate(({ x, y }) => touch.hold({ x, y }))
    .onFinalize(() => touch.hold(null));

  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(260)
    .maxDistance(40)
    .onStart(touch.doubleTap);

  return Gesture.Race(hold, doubleTap, Gesture.Simultaneous(grip, pinch, drag));
}
