import { useState } from "react";
import { Animated } from "react-native";
import { NATIVE_DRIVER } from "../../platform/nativeDriver";
import { useTokens } from "../colors";
import { hiddenBefore, total } from "./cellWidths";

/** Holds columns of a table in sight while the others scroll sideways beneath them. */
export function usePinnedColumns(
  pinned: readonly number[],
  columns: readonly number[],
  space: number,
  inset: number,
) {
  const { bgSurface, borderSubtle } = useTokens();
  const [scrolled] = useState(() => new Animated.Value(0));
  const room = space - 2 * inset;
  const hidden = hiddenBefore(columns, pinned, room);
  const styles = pinned.map((column, at) => {
    if (total(columns) <= room) return [];
    const isFirst = column === 0;
    const side = isFirst ? -1 : 1;
    const line = `inset ${side}px 0 0 ${borderSubtle}`;
    const coverOfInset = `${side * inset}px 0 0 ${bgSurface}`;
    return {
      zIndex: isFirst ? 2 : 1,
      backgroundColor: bgSurface,
      // Shadows, since they take no room.
      boxShadow: `${line}, ${coverOfInset}`,
      transform: [{ translateX: isFirst ? scrolled : untilReached(scrolled, hidden[at] ?? 0) }],
    };
  });
  return {
    onScroll: Animated.event([{ nativeEvent: { contentOffset: { x: scrolled } } }], {
      useNativeDriver: NATIVE_DRIVER,
    }),
    /** What holds a column's cells; undefined for one that scrolls. */
    pinOf: (column: number) => styles[pinned.indexOf(column)],
  };
}

/** Keeps a column at the far edge until the table has been scrolled by what is hidden before it. */
function untilReached(scrolled: Animated.Value, hidden: number) {
  return scrolled.interpolate({
    inputRange: [0, hidden],
    outputRange: [-hidden, 0],
    extrapolate: "clamp",
  });
}
