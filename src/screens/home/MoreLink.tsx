import { type StyleProp, Text, type ViewStyle } from "react-native";
import { Icon, Tappable, text, themed, thumbRoom, useSheet } from "../../ui";

interface MoreLinkProps {
  label: string;
  onPress(): void;
  /** "button" for one that opens something over the page. */
  role?: "link" | "button";
  look?: "gold" | "grey";
  /** Said in place of the label. */
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** Leads on from a part of the page to more of the same. */
export function MoreLink(props: MoreLinkProps) {
  const { label, onPress, role = "link", look = "gold", accessibilityLabel, style } = props;
  const sheet = useSheet(sheets);
  return (
    <Tappable
      accessibilityRole={role}
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={[sheet.link, style]}
    >
      <Text numberOfLines={1} style={sheet[look]}>
        {label}
      </Text>
      <Icon name="chevron" width={12} color={sheet[look].color} />
    </Tappable>
  );
}

const sheets = themed((_c, pick) => ({
  link: {
    ...thumbRoom,
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "center",
    gap: 2,
  },
  gold: { ...text(11, pick("#d7ad5a", "#bc8734")), flexShrink: 1 },
  grey: { ...text(11, pick("#a5aab3", "#858585")), flexShrink: 1 },
}));
