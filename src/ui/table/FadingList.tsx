import { Children, type ReactNode, useState } from "react";
import { type LayoutChangeEvent, ScrollView, StyleSheet, View } from "react-native";
import { alpha } from "../alpha";
import { bg } from "../bg";
import { themed } from "../themed";
import { useSheet } from "../useSheet";

interface FadingListProps {
  maxHeight: number;
  /** Equally high rows. */
  children: ReactNode;
}

/** Scrolls within a height; where it goes on, its last row in sight fades. */
export function FadingList({ maxHeight, children }: FadingListProps) {
  const sheet = useSheet(sheets);
  /** How much of a long list is in sight; null for one that fits. */
  const [cutAt, setCutAt] = useState<number | null>(null);
  const isLong = cutAt !== null;

  function measure({ nativeEvent }: LayoutChangeEvent) {
    const { height } = nativeEvent.layout;
    const row = height / Children.count(children);
    setCutAt(height > maxHeight ? (Math.floor(maxHeight / row - CUT) + CUT) * row : null);
  }

  return (
    <View>
      <ScrollView
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={{ maxHeight: cutAt ?? maxHeight }}
        // The last row comes out from under the fading edge.
        contentContainerStyle={isLong && styles.beyondFade}
      >
        <View onLayout={measure}>{children}</View>
      </ScrollView>
      {isLong && <View style={sheet.fade} />}
    </View>
  );
}

const FADE = 24;
/** The part of the last row in sight at which a list is cut: enough to see that there is more. */
const CUT = 0.8;

const styles = StyleSheet.create({ beyondFade: { paddingBottom: FADE } });

const sheets = themed((c) => ({
  fade: {
    position: "absolute",
    zIndex: 3,
    right: 0,
    bottom: 0,
    left: 0,
    height: FADE,
    pointerEvents: "none",
    ...bg(`linear-gradient(${alpha(c.surface, 0)}, ${c.surface})`),
  },
}));
