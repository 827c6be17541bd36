import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { text, themed, useSheet } from "../../ui";
import { MoreLink } from "./MoreLink";

interface HomeSectionProps {
  title: string;
  more: { label: string; role?: "button"; onPress(): void };
  subtitle: string | null;
  testID?: string;
  children: ReactNode;
}

/** A part of the page that has no card of its own. */
export function HomeSection({ title, more, subtitle, testID, children }: HomeSectionProps) {
  const sheet = useSheet(sheets);
  return (
    <View testID={testID} style={sheet.section}>
      <View style={sheet.heading}>
        <Text accessibilityRole="header" numberOfLines={1} style={sheet.title}>
          {title}
        </Text>
        <MoreLink look="grey" {...more} style={sheet.more} />
        {subtitle && <Text style={sheet.subtitle}>{subtitle}</Text>}
      </View>
      {children}
    </View>
  );
}

const sheets = themed((c) => ({
  section: { gap: 10, marginTop: 4 },
  heading: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 8,
    rowGap: 4,
  },
  title: text(15, c.ink, "600"),
  more: { marginLeft: "auto" },
  subtitle: { ...text(10, c.textSecondary), width: "100%", lineHeight: 14 },
}));
