import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { pageSheets, useSheet } from "../../ui";

/** One of several short statements, with a mark before it. */
export function Point({ mark, children }: { mark: ReactNode; children: string }) {
  const page = useSheet(pageSheets);
  return (
    <View accessible style={styles.point}>
      <View aria-hidden style={styles.mark}>
        {mark}
      </View>
      <Text style={[page.prose, styles.statement]}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  point: { flexDirection: "row", gap: 8 },
  /** As high as the first line. */
  mark: { justifyContent: "center", height: 21 },
  statement: { flex: 1 },
});
