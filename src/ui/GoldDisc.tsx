import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

/** Stands before an entry of a list, with a white sign in it; `plain` leaves the sign by itself. */
export function GoldDisc({ plain = false, children }: { plain?: boolean; children: ReactNode }) {
  return (
    <View aria-hidden style={[styles.disc, !plain && styles.gold]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    width: 25,
    height: 25,
    borderRadius: 12.5,
    overflow: "hidden",
  },
  gold: { backgroundColor: "#e4b347" },
});
