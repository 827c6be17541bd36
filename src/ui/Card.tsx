import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Heading } from "./Heading";
import type { LucideName } from "./icons/lucideIcons";
import { pageSheets } from "./pageSheets";
import { ReadTogether } from "./ReadTogether";
import { useSheet } from "./useSheet";

export const CARD_PADDING = 16;

interface CardProps {
  title?: ReactNode;
  /** Before the title. */
  icon?: LucideName;
  /** Below the title. */
  subtitle?: ReactNode;
  /** Beside the title, or below it where there is no room. */
  end?: ReactNode;
  /** The border's colour, for a card that waits for the user. */
  outline?: string;
  testID?: string;
  children?: ReactNode;
}

/** A part of a page. */
export function Card({ title, outline, testID, children, ...beside }: CardProps) {
  const page = useSheet(pageSheets);
  return (
    <ReadTogether>
      <View testID={testID} style={[page.card, styles.card, outline && { borderColor: outline }]}>
        {title && <Heading title={title} {...beside} />}
        {children}
      </View>
    </ReadTogether>
  );
}

const styles = StyleSheet.create({ card: { gap: 16, padding: CARD_PADDING } });
