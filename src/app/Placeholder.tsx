import { Text, View } from "react-native";
import { eachTheme, F, useSheet } from "../ui";

/** Stands in for a page that has no screen of its own. */
export function Placeholder({ path }: { path: string }) {
  const styles = useSheet(sheets);
  return (
    <View style={styles.page}>
      <View style={styles.card} testID="placeholder-screen">
        <Text style={styles.path}>{path}</Text>
        <Text style={styles.note}>This page is not rebuilt as a native screen yet.</Text>
      </View>
    </View>
  );
}

const sheets = eachTheme((colors) => ({
  page: { paddingTop: 15, paddingHorizontal: 12, paddingBottom: 84 },
  card: {
    gap: 6,
    padding: 20,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: 12,
    backgroundColor: colors.surface,
  },
  path: { fontFamily: F.proto, fontSize: 15, fontWeight: "600", color: colors.ink },
  note: { fontFamily: F.proto, fontSize: 12, color: colors.muted },
}));
