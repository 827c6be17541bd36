import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { pageSheets, ReadTogether, useSheet } from "../../ui";
import { homeSheets } from "./homeSheets";

interface HomeCardProps {
  title: ReactNode;
  /** At the title's right. */
  tag?: ReactNode;
  testID: string;
  children: ReactNode;
}

export function HomeCard({ title, tag, testID, children }: HomeCardProps) {
  const page = useSheet(pageSheets);
  const home = useSheet(homeSheets);
  return (
    <ReadTogether>
      <View testID={testID} style={[page.card, styles.card]}>
        <View style={styles.head}>
          <Text accessibilityRole="header" style={[home.title, styles.title]}>
            {title}
          </Text>
          {tag}
        </View>
        {children}
      </View>
    </ReadTogether>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16 },
  head: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    gap: 8,
    // As high as a tag, which may still come.
    minHeight: 21,
  },
  title: { flexGrow: 1, maxWidth: "100%" },
});
