import { StyleSheet, Text, View } from "react-native";
import { NumberDisc, pageSheets, useSheet } from "../../ui";

export function StepTitle({ number, title }: { number: number; title: string }) {
  const page = useSheet(pageSheets);
  return (
    <View accessible accessibilityRole="header" style={styles.row}>
      <NumberDisc>{number}</NumberDisc>
      <Text style={[page.cardTitle, styles.title]}>{title}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  title: { flexShrink: 1 },
});
