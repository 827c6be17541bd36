import { useState } from "react";
import {
  type AccessibilityActionEvent,
  type GestureResponderEvent,
  View,
  type ViewProps,
  type ViewStyle,
} from "react-native";
import { exactWidth } from "../exactWidth";
import { themed } from "../themed";
import { useSheet } from "../useSheet";

interface SliderProps {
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

/** A value on a line, set by a finger, which keeps it until it leaves, by keys or a screen reader. */
export function Slider({ label, unit = "", value, min, max, step, onChange, testID }: SliderProps) {
  const sheet = useSheet(sheets);
  const [width, setWidth] = useState(0);
  const share = Math.min(Math.max((value - min) / (max - min), 0), 1);

  const set = (next: number) => {
    const held = Math.min(Math.max(next, min), max);
    if (held !== value) onChange(held);
  };
  const touch = ({ nativeEvent }: GestureResponderEvent) => {
    if (width <= THUMB) return;
    const along = (nativeEvent.locationX - THUMB / 2) / (width - THUMB);
    set(min + Math.round((along * (max - min)) / step) * step);
  };
  const keys = onKeys({
    ArrowRight: () => set(value + step),
    ArrowUp: () => set(value + step),
    ArrowLeft: () => set(value - step),
    ArrowDown: () => set(value - step),
    Home: () => set(min),
    End: () => set(max),
  });
  return (
    <View
      testID={testID}
      accessible
      focusable
      accessibilityRole="adjustable"
      accessibilityLabel={label}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={value}
      aria-valuetext={`${value}${unit}`}
      accessibilityActions={[{ name: "increment" }, { name: "decrement" }]}
      onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
        set(nativeEvent.actionName === "increment" ? value + step : value - step)
      }
      {...keys}
      onLayout={(event) => setWidth(exactWidth(event))}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={touch}
      onResponderMove={touch}
      style={sheet.slider}
    >
      <View style={sheet.track}>
        <View style={[sheet.fill, { width: `${share * 100}%` }]} />
      </View>
      <View style={[sheet.thumb, { left: share * Math.max(width - THUMB, 0) }]} />
    </View>
  );
}

/** What keys do, of which the toolkit's types know nothing yet. */
function onKeys(actions: Partial<Record<string, () => void>>): ViewProps {
  const onKeyDown = (event: { key: string; preventDefault(): void }) => {
    const action = actions[event.key];
    if (!action) return;
    event.preventDefault();
    action();
  };
  return { onKeyDown } as ViewProps;
}

const sheets = themed((c) => ({
  /** A browser would scroll the page along. */
  slider: { justifyContent: "center", height: 44, touchAction: "none" } as ViewStyle,
  track: {
    height: 6,
    borderRadius: 3,
    backgroundColor: c.borderStrong,
    pointerEvents: "none",
  },
  fill: { height: 6, borderRadius: 3, backgroundColor: c.brandPrimary },
  thumb: {
    position: "absolute",
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    backgroundColor: c.brandPrimary,
    pointerEvents: "none",
  },
}));
