import { Text, View } from "react-native";
import { pageSheets, text, themed, useSheet } from "../ui";

/** Stands in for a page that has no screen of its own. */
export function Placeholder({ path }: { path: string }) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View style={page.content}>
      <View style={[page.card, sheet.card]} testID="placeholder-screen">
        <Text style={sheet.path}>{path}</Text>
        <Text style={sheet.note}>This page is not rebuilt as a native screen yet.</Text>
      </View>
    </View>
  );
}

const sheets = themed((colors) => ({
  card: { gap: 6, padding: 20 },
  path: text(15, colors.ink, "600"),
  note: text(12, colors.muted),
}));
