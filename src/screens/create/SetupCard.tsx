import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { pageSheets, text, themed, useSheet } from "../../ui";

interface SetupCardProps {
  title?: string;
  /** At the title's right. */
  note?: string;
  children: ReactNode;
}

export function SetupCard({ title, note, children }: SetupCardProps) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View style={[page.panel, sheet.card]}>
      {title && (
        <View style={sheet.head}>
          <Text accessibilityRole="header" style={page.cardTitle}>
            {title}
          </Text>
          {note && <Text style={sheet.note}>{note}</Text>}
        </View>
      )}
      {children}
    </View>
  );
}

const sheets = themed((c) => ({
  card: { gap: 14, padding: 14 },
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "baseline",
    justifyContent: "space-between",
    columnGap: 8,
  },
  note: text(11, c.textSecondary),
}));
