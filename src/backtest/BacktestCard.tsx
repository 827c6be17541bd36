import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Figure, pageSheets, useSheet } from "../ui";

interface BacktestCardProps {
  title: string;
  /** Below the title: what the figures come from. */
  subtitle?: string;
  /** Before the title, like its place on a board. */
  start?: ReactNode;
  /** After the title. */
  end?: ReactNode;
  /** Row by row. */
  figures?: readonly (readonly ComponentProps<typeof Figure>[])[];
  /** Sets it off from the page, for a card that stands in no other. */
  filled?: boolean;
  /** Buttons, at its lower end. */
  actions?: ReactNode;
  testID: string;
  /** Below the figures: notes, and where the card leads. */
  children?: ReactNode;
}

/** What a preset made, as one of several in a list. */
export function BacktestCard(props: BacktestCardProps) {
  const { title, subtitle, start, end, figures = [], filled, actions, testID, children } = props;
  const page = useSheet(pageSheets);
  const isPlaced = start !== undefined;
  return (
    <View testID={testID} style={[filled ? page.panel : page.outline, styles.card]}>
      <View accessible style={[styles.row, styles.head, isPlaced && styles.placed]}>
        {start}
        <View style={[styles.titles, isPlaced && styles.beside]}>
          <Text style={page.boxTitle}>{title}</Text>
          {subtitle && <Text style={page.smallPrint}>{subtitle}</Text>}
        </View>
        {end}
      </View>
      {figures.map((row) => (
        <View key={row[0]?.label} style={[styles.row, styles.figures]}>
          {row.map((figure) => (
            <Figure key={figure.label} size={14} {...figure} />
          ))}
        </View>
      ))}
      {children}
      {actions && <View style={[styles.row, styles.actions]}>{actions}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: 12 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  /** Of unequal size or with a long name, they still stand on one line. */
  figures: { alignItems: "flex-end" },
  /** As high as a warning that may stand in it. */
  head: { minHeight: 22 },
  /** A screen reader begins with what lies highest. */
  placed: { alignItems: "flex-start" },
  titles: { flexShrink: 1, gap: 2 },
  /** A long title breaks in place of going below what it stands beside. */
  beside: { flexGrow: 1, flexBasis: 100, justifyContent: "center", minHeight: 28 },
  actions: { justifyContent: "flex-end" },
});
