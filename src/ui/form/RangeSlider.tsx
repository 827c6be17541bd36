import { useState } from "react";
import { View } from "react-native";
import { Gesture, GestureDetector } from "react-native-gesture-handler";
import { adjustable } from "../adjustable";
import { exactWidth } from "../exactWidth";
import { sidewaysDrag } from "../sidewaysDrag";
import { themed } from "../themed";
import { useSheet } from "../useSheet";

interface RangeSliderProps {
  /** Told to a screen reader. */
  label: string;
  /** Follows the value there. */
  unit?: string;
  value: number;
  min: number;
  max: number;
  step: number;
  onChange(value: number): void;
  testID?: string;
}

const THUMB = 22;

/** A value on a line, set by a tap, by a finger that moves along it, by keys or a screen reader. */
export function RangeSlider({
  label,
  unit = "",
  value,
  min,
  max,
  step,
  onChange,
  testID,
}: RangeSliderProps) {
  const sheet = useSheet(sheets);
  const [width, setWidth] = useState(0);
  const share = Math.min(Math.max((value - min) / (max - min), 0), 1);

  const set = (next: number) => {
    const held = Math.min(Math.max(next, min), max);
    if (held !== value) onChange(held);
    return `${held}${unit}`;
  };
  const touch = ({ x }: { x: number }) => {
    const along = (x - THUMB / 2) / (width - THUMB);
    if (width > THUMB) set(min + Math.round((along * (max - min)) / step) * step);
  };
  const gesture = Gesture.Race(sidewaysDrag().onUpdate(touch), Gesture.Tap().onStart(touch));
  return (
    <GestureDetector gesture={gesture} touchAction="pan-y">
      <View
        testID={testID}
        {...adjustable((by) => set(value + by * step))}
        accessibilityLabel={label}
        aria-valuemin={min}
        aria-valuemax={max}
        aria-valuenow={value}
        aria-valuetext={`${value}${unit}`}
        onLayout={(event) => setWidth(exactWidth(event))}
        style={sheet.slider}
      >
        <View style={sheet.track}>
          <View style={[sheet.fill, { width: `${share * 100}%` }]} />
        </View>
        <View style={[sheet.thumb, { left: share * Math.max(width - THUMB, 0) }]} />
      </View>
    </GestureDetector>
  );
}

const sheets = themed((c) => ({
  slider: { justifyContent: "center", height: 44 },
  track: {
    height: 6,
    borderRadius: 3,
    backgroundColor: c.borderStrong,
  },
  fill: { height: 6, borderRadius: 3, backgroundColor: c.brandPrimary },
  thumb: {
    position: "absolute",
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    backgroundColor: c.brandPrimary,
  },
}));
