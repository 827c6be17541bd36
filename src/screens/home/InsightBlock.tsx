import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { text, themed, useSheet } from "../../ui";

interface InsightBlockProps {
  title: string;
  /** Before the title. */
  icon?: ReactNode;
  /** At the title's right. */
  tag?: ReactNode;
  testID?: string;
  children: ReactNode;
}

/** A panel inside the card of market insights. */
export function InsightBlock({ title, icon, tag, testID, children }: InsightBlockProps) {
  const sheet = useSheet(sheets);
  return (
    <View testID={testID} style={sheet.block}>
      <View style={sheet.head}>
        {icon}
        <Text style={sheet.title}>{title}</Text>
        {tag}
      </View>
      {children}
    </View>
  );
}

const sheets = themed((c, pick) => ({
  block: {
    gap: 9,
    padding: 11,
    borderWidth: 1,
    borderColor: c.cardBorder,
    borderRadius: 8,
    backgroundColor: pick("#11161c", "transparent"),
  },
  /** As high as with a tag. */
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 7,
    minHeight: 21,
  },
  title: { ...text(12, c.ink, "700"), flexGrow: 1, maxWidth: "100%" },
}));
