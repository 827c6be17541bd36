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
        <Text style={[page.prose, styles.line]}> </Text>
      </View>
      <Text style={[page.prose, styles.statement]}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  point: { flexDirection: "row", gap: 8 },
  mark: { flexDirection: "row", alignItems: "center", alignSelf: "flex-start" },
  /** Makes the mark as high as the first line, however large the phone's font is. */
  line: { width: 0 },
  statement: { flex: 1 },
});
