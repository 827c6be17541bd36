import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { pageSheets, themed, useSheet } from "../../ui";

interface PanelHeadProps {
  title: string;
  /** Stands before the title. */
  icon?: ReactNode;
  /** Stands at the end. */
  children: ReactNode;
}

export function PanelHead({ title, icon, children }: PanelHeadProps) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.head}>
      {icon}
      <Text accessibilityRole="header" style={[page.cardTitle, sheet.title]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const sheets = themed((c) => ({
  head: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderBottomWidth: 1,
    borderColor: c.borderSubtle,
  },
  title: { flex: 1 },
}));
