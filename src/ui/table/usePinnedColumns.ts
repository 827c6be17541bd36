import { useState } from "react";
import { Animated } from "react-native";
import { NATIVE_DRIVER } from "../../platform/nativeDriver";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { hiddenBefore, total } from "./cellWidths";

/** Holds columns of a table in sight while the others scroll sideways beneath them. */
export function usePinnedColumns(
  pinned: readonly number[],
  columns: readonly number[],
  space: number,
) {
  const sheet = useSheet(sheets);
  const [scrolled] = useState(() => new Animated.Value(0));
  const hidden = hiddenBefore(columns, pinned, space);
  const styles = pinned.map((column, at) => {
    if (total(columns) <= space) return [];
    const isFirst = column === 0;
    const translateX = isFirst ? scrolled : untilReached(scrolled, hidden[at] ?? 0);
    return [isFirst ? sheet.first : sheet.later, { transform: [{ translateX }] }];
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

const sheets = themed((c) => {
  // The line where the other columns go out of sight takes no room.
  const pinned = (edge: string) => ({
    backgroundColor: c.bgSurface,
    boxShadow: `inset ${edge} 0 0 ${c.borderSubtle}`,
  });
  return { first: { ...pinned("-1px"), zIndex: 2 }, later: { ...pinned("1px"), zIndex: 1 } };
});
