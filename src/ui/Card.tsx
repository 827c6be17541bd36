import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { pageSheets } from "./pageSheets";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

export const CARD_PADDING = 16;

interface CardProps {
  title: ReactNode;
  /** Below the title. */
  subtitle?: ReactNode;
  /** Beside the title, or below it where there is no room. */
  end?: ReactNode;
  testID?: string;
  children?: ReactNode;
}

/** A part of a page under its title. */
export function Card({ title, subtitle, end, testID, children }: CardProps) {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <View testID={testID} style={[page.card, sheet.card]}>
      <View style={sheet.head}>
        <View style={[sheet.titles, Boolean(subtitle) && sheet.long]}>
          <Text accessibilityRole="header" style={page.cardTitle}>
            {title}
          </Text>
          {subtitle && <Text style={page.note}>{subtitle}</Text>}
        </View>
        {end}
      </View>
      {children}
    </View>
  );
}

const sheets = themed(() => ({
  card: { gap: 16, padding: CARD_PADDING },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 12 },
  titles: { flexGrow: 1, flexShrink: 1, gap: 4 },
  long: { flexBasis: 220 },
}));
