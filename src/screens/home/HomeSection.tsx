import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { ReadTogether, useSheet } from "../../ui";
import { homeSheets } from "./homeSheets";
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
  const home = useSheet(homeSheets);
  return (
    <ReadTogether>
      <View testID={testID} style={styles.section}>
        <View style={styles.heading}>
          <Text accessibilityRole="header" numberOfLines={1} style={home.title}>
            {title}
          </Text>
          <MoreLink look="grey" {...more} style={styles.more} />
          {subtitle && <Text style={[home.smallPrint, styles.subtitle]}>{subtitle}</Text>}
        </View>
        {children}
      </View>
    </ReadTogether>
  );
}

const styles = StyleSheet.create({
  section: { gap: 10, marginTop: 4 },
  heading: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: 8,
    rowGap: 4,
  },
  more: { marginLeft: "auto" },
  subtitle: { width: "100%" },
});
