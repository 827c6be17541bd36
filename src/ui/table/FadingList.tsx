import { type ReactNode, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { alpha } from "../alpha";
import { bg } from "../bg";
import { themed } from "../themed";
import { useSheet } from "../useSheet";

/** Scrolls within a height; where it goes on, its lower edge fades. */
export function FadingList({ maxHeight, children }: { maxHeight: number; children: ReactNode }) {
  const sheet = useSheet(sheets);
  const [height, setHeight] = useState(0);
  const isLong = height > maxHeight;
  return (
    <View>
      <ScrollView
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        style={{ maxHeight }}
        // The last row comes out from under the fading edge.
        contentContainerStyle={isLong && styles.beyondFade}
      >
        <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>
      </ScrollView>
      {isLong && <View style={sheet.fade} />}
    </View>
  );
}

const FADE = 24;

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
