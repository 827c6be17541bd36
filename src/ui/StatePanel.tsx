import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { pageSheets } from "./pageSheets";
import { useSheet } from "./useSheet";

interface StatePanelProps {
  title?: string;
  /** Says more, or everything. */
  note?: string;
  /** A way on. */
  action?: ReactNode;
  testID?: string;
}

/** Stands in for what there is nothing of, and says why. */
export function StatePanel({ title, note, action, testID }: StatePanelProps) {
  const page = useSheet(pageSheets);
  return (
    <View role="status" testID={testID} style={[page.outline, styles.panel]}>
      {title && <Text style={[page.boxTitle, styles.text]}>{title}</Text>}
      {note && <Text style={[page.paragraph, styles.text]}>{note}</Text>}
      {/* As wide as what is in it, which keeps that in the middle. */}
      {action && <View style={styles.action}>{action}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { alignItems: "center", gap: 8, paddingVertical: 32, paddingHorizontal: 16 },
  text: { textAlign: "center" },
  action: { marginTop: 8 },
});
