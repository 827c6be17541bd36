import { Text, View } from "react-native";
import { eachTheme, F, pageSheets, useSheet } from "../ui";

/** Stands in for a page that has no screen of its own. */
export function Placeholder({ path }: { path: string }) {
  const page = useSheet(pageSheets);
  const styles = useSheet(sheets);
  return (
    <View style={page.workspaceMain}>
      <View style={[page.card, styles.card]} testID="placeholder-screen">
        <Text style={styles.path}>{path}</Text>
        <Text style={styles.note}>This page is not rebuilt as a native screen yet.</Text>
      </View>
    </View>
  );
}

const sheets = eachTheme((colors) => ({
  card: { gap: 6, padding: 20 },
  path: { fontFamily: F.proto, fontSize: 15, fontWeight: "600", color: colors.ink },
  note: { fontFamily: F.proto, fontSize: 12, color: colors.muted },
}));
