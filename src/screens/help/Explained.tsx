import { StyleSheet, Text, View } from "react-native";
import { pageSheets, useSheet } from "../../ui";

/** A thing and what there is to know about it. */
export function Explained({ name, children }: { name: string; children: string }) {
  const page = useSheet(pageSheets);
  return (
    <View accessible style={styles.entry}>
      <Text style={page.boxTitle}>{name}</Text>
      <Text style={page.prose}>{children}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ entry: { gap: 4 } });
