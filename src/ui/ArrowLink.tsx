import { Text } from "react-native";
import type { AppLink } from "../platform/appLink";
import { useTokens } from "./colors";
import { go } from "./go";
import { Lucide } from "./icons/Lucide";
import { Tappable } from "./Tappable";
import { text } from "./text";
import { themed } from "./themed";
import { thumbRoom } from "./thumbRoom";
import { useSheet } from "./useSheet";

interface ArrowLinkProps {
  label: string;
  /** The place it opens. */
  to: AppLink;
  /** A table's row leads there too: a screen reader passes this link over. */
  inRow?: boolean;
  /** Said in place of the label. */
  accessibilityLabel?: string;
  testID?: string;
}

/** Leads from a part of a page to the page that says more. */
export function ArrowLink({ label, to, inRow = false, ...spoken }: ArrowLinkProps) {
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  return (
    <Tappable
      {...spoken}
      accessibilityRole="link"
      importantForAccessibility={inRow ? "no-hide-descendants" : undefined}
      onPress={() => go(to)}
      style={sheet.link}
    >
      <Text numberOfLines={inRow ? 1 : undefined} style={sheet.label}>
        {label}
      </Text>
      <Lucide name="ArrowRight" width={14} color={brandPrimary} />
    </Tappable>
  );
}

const sheets = themed((c) => ({
  link: { ...thumbRoom, flexDirection: "row", alignItems: "center", gap: 4 },
  label: { ...text(12, c.brandPrimary, "500"), flexShrink: 1 },
}));
