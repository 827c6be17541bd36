import { useEffect, useState } from "react";
import { Animated } from "react-native";
import { NATIVE_DRIVER } from "../platform/nativeDriver";

const SLIDE_MS = 200;

/** Slides a panel in from the left and out again; it is drawn until it has left. */
export function useSlide(open: boolean, width: number) {
  const [offset] = useState(() => new Animated.Value(open ? 0 : -width));
  const [drawn, setDrawn] = useState(open);
  if (open && !drawn) setDrawn(true);

  useEffect(() => {
    if (!drawn) return;
    Animated.timing(offset, {
      toValue: open ? 0 : -width,
      duration: SLIDE_MS,
      useNativeDriver: NATIVE_DRIVER,
    }).start(({ finished }) => {
      if (finished && !open) setDrawn(false);
    });
  }, [open, drawn, offset, width]);

  return { offset, drawn };
}
