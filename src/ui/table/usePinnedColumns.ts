import { useState } from "react";
import { Animated } from "react-native";
import { NATIVE_DRIVER } from "../../platform/nativeDriver";
import { useColors, useTokens } from "../colors";
import { hiddenBefore, total } from "./cellWidths";

/** Holds columns of a table in sight while the others scroll sideways beneath them. */
export function usePinnedColumns(
  pinned: readonly number[],
  columns: readonly number[],
  space: number,
) {
  const { surface } = useColors();
  const { borderSubtle } = useTokens();
  const [scrolled] = useState(() => new Animated.Value(0));
  const hidden = hiddenBefore(columns, pinned, space);
  const styles = pinned.map((column, at) => {
    if (total(columns) <= space) return [];
    const isFirst = column === 0;
    return {
      zIndex: isFirst ? 2 : 1,
      // About that of the card around the table.
      backgroundColor: surface,
      // A line that takes no room.
      boxShadow: `inset ${isFirst ? -1 : 1}px 0 0 ${borderSubtle}`,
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
