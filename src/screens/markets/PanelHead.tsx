import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { figures, Lucide, pageSheets, text, themed, useSheet, useTokens } from "../../ui";

interface PanelHeadProps {
  icon?: "Layers";
  title: string;
  /** A symbol or a number at the end. */
  note: string;
  noteTestID?: string;
  /** Stands before the note. */
  children?: ReactNode;
}

export function PanelHead({ icon, title, note, noteTestID, children }: PanelHeadProps) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { textMuted } = useTokens();
  return (
    <View style={sheet.head}>
      {icon && <Lucide name={icon} width={15} color={textMuted} />}
      <Text accessibilityRole="header" style={[page.cardTitle, sheet.title]}>
        {title}
      </Text>
      {children}
      <Text testID={noteTestID} style={sheet.note}>
        {note}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  head: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderColor: c.borderSubtle,
  },
  title: { flex: 1 },
  note: { ...text(11, c.textSecondary, "500"), ...figures },
}));
