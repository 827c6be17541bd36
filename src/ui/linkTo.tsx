import type { ReactNode } from "react";
import { Text } from "react-native";
import type { AppLink } from "../platform/appLink";
import { go } from "./go";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

/** Draws the tagged words of a sentence as a link to a place, as `t.rich` takes it. */
export const linkTo = (place: AppLink) => (words: ReactNode) => (
  <TextLink place={place}>{words}</TextLink>
);

function TextLink({ place, children }: { place: AppLink; children: ReactNode }) {
  const sheet = useSheet(sheets);
  return (
    <Text accessibilityRole="link" onPress={() => go(place)} style={sheet.link}>
      {children}
    </Text>
  );
}

const sheets = themed((c) => ({
  link: { color: c.brandPrimary, textDecorationLine: "underline" },
}));
