import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { pageSheets, text, themed, useSheet } from "../../ui";

interface HomeCardProps {
  title: ReactNode;
  /** At the title's right. */
  tag?: ReactNode;
  testID: string;
  children: ReactNode;
}

export function HomeCard({ title, tag, testID, children }: HomeCardProps) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View testID={testID} style={[page.card, sheet.card]}>
      <View style={sheet.head}>
        <Text accessibilityRole="header" style={sheet.title}>
          {title}
        </Text>
        {tag}
      </View>
      {children}
    </View>
  );
}

const sheets = themed((c) => ({
  card: { gap: 12, padding: 14 },
  head: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 8 },
  title: { ...text(15, c.ink, "600"), flexShrink: 1 },
}));
