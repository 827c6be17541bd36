import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTokens } from "./colors";
import { Lucide } from "./icons/Lucide";
import type { LucideName } from "./icons/lucideIcons";
import { PageTitle } from "./PageTitle";
import { pageSheets } from "./pageSheets";
import { useSheet } from "./useSheet";

type HeadingProps = (
  | { title: ReactNode; ofPage?: false; icon?: LucideName }
  /** Heads a page in place of a card. */
  | { title: string; ofPage: true }
) & {
  /** Below the title. */
  subtitle?: ReactNode;
  /** Beside both, or below them where there is no room. */
  end?: ReactNode;
};

export function Heading({ subtitle, end, ...heading }: HeadingProps) {
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  return (
    <View style={styles.heading}>
      <View style={[styles.titles, Boolean(subtitle) && styles.long]}>
        {heading.ofPage ? (
          <PageTitle>{heading.title}</PageTitle>
        ) : (
          <View style={styles.title}>
            {heading.icon && (
              <Lucide name={heading.icon} width={20} strokeWidth={1.8} color={brandPrimary} />
            )}
            <Text accessibilityRole="header" style={[page.cardTitle, styles.words]}>
              {heading.title}
            </Text>
          </View>
        )}
        {subtitle && <Text style={heading.ofPage ? page.paragraph : page.note}>{subtitle}</Text>}
      </View>
      {end}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 12 },
  // A phone breaks no line before the rest of it while the only part that grows can shrink as well.
  // What stands beside them may grow too, but only on a line of its own.
  titles: { flexGrow: 99, maxWidth: "100%", gap: 4 },
  long: { flexBasis: 220 },
  title: { flexDirection: "row", alignItems: "center", gap: 8 },
  words: { flexShrink: 1 },
});
