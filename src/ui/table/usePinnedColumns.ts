import { useState } from "react";
import { Animated, StyleSheet } from "react-native";
import { NATIVE_DRIVER } from "../../platform/nativeDriver";
import { bg } from "../bg";
import { useColors, useTokens } from "../colors";
import { usePick } from "../usePick";
import { total } from "./cellWidths";

/** How wide the table's far edge is shaded while it goes on there. */
const SHADE = 12;

/** Holds columns of a table in sight while the others scroll sideways beneath them. */
export function usePinnedColumns(
  held: readonly number[],
  widths: readonly number[],
  space: number,
) {
  const { surface } = useColors();
  const { borderSubtle } = useTokens();
  const shadow = usePick()("rgba(0,0,0,0.5)", "rgba(16,24,40,0.12)");
  const [scrolled] = useState(() => new Animated.Value(0));

  /** How much of the table is hidden before a column's end is reached. */
  const hiddenBefore = (column: number) =>
    // In whole units, or a hair of what lies beyond would show at the edge.
    Math.max(0, Math.floor(total(widths.slice(0, column + 1)) - space));
  /** Keeps something at the far edge until the table has been scrolled by what is hidden before it. */
  const untilReached = (hidden: number) =>
    scrolled.interpolate({
      inputRange: [0, hidden],
      outputRange: [-hidden, 0],
      extrapolate: "clamp",
    });

  const pinOf = (column: number) => {
    const at = held.indexOf(column);
    if (at < 0) return undefined;
    // Those that the table begins with stay where they are.
    const isFirst = column === at;
    const isAtEdge = !held.includes(isFirst ? column + 1 : column - 1);
    return {
      zIndex: isFirst ? 2 : 1,
      // About that of the card around the table.
      backgroundColor: surface,
      // A line that takes no room.
      boxShadow: isAtEdge ? `inset ${isFirst ? -1 : 1}px 0 0 ${borderSubtle}` : undefined,
      transform: [{ translateX: isFirst ? scrolled : untilReached(hiddenBefore(column)) }],
    };
  };

  // What the others disappear under at the far edge: a pinned column, or that of the table's space.
  const cover = held.find((column, at) => column !== at) ?? widths.length;
  const hidden = hiddenBefore(cover);
  const shade = hidden > 0 && {
    ...styles.shade,
    left: total(widths.slice(0, cover)) - SHADE,
    ...bg(`linear-gradient(to right, transparent, ${shadow})`),
    opacity: scrolled.interpolate({
      inputRange: [hidden - SHADE, hidden],
      outputRange: [1, 0],
      extrapolate: "clamp",
    }),
    transform: [{ translateX: untilReached(hidden) }],
  };

  return {
    onScroll: Animated.event([{ nativeEvent: { contentOffset: { x: scrolled } } }], {
      useNativeDriver: NATIVE_DRIVER,
    }),
    /** What holds a column's cells; undefined for one that scrolls. */
    pinOf,
    /** Shows at the far edge that there is more to scroll to; false where there isn't. */
    shade,
  };
}

const styles = StyleSheet.create({
  shade: {
    position: "absolute",
    top: 0,
    bottom: 0,
    zIndex: 1,
    width: SHADE,
    pointerEvents: "none",
  },
});
