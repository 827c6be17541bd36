import { Children, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";

interface RoomForProps {
  /** What may stand here at another time; never seen. */
  others: ReactNode;
  children: ReactNode;
}

/** Gives what it shows the room of the tallest thing that may take its place, so that nothing moves. */
export function RoomFor({ others, children }: RoomForProps) {
  return (
    <View style={styles.room}>
      <View style={styles.layer}>{children}</View>
      {Children.map(others, (other) => (
        <View aria-hidden style={[styles.layer, styles.unseen]}>
          {other}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flexDirection: "row" },
  layer: { flexShrink: 0, width: "100%" },
  /** Over the one before it. */
  unseen: { marginLeft: "-100%", opacity: 0, pointerEvents: "none" },
});
