import type { ReactNode } from "react";
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { useTokens } from "./colors";
import { Lucide } from "./icons/Lucide";
import type { LucideName } from "./icons/lucideIcons";
import { text } from "./text";
import { themed } from "./themed";
import { tint } from "./tint";
import { useSheet } from "./useSheet";

interface TagProps {
  children: ReactNode;
  /** Colours box and text; a tag without one is grey. */
  tone?: string;
  /** The colour of a dot before the text; true for the tag's tone. */
  dot?: string | boolean;
  /** Before the text. */
  icon?: LucideName;
  /** How many lines the text may take; as many as it needs unless given. */
  lines?: number;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** A screen reader says the text when it changes. */
  live?: boolean;
  /** Said in place of the text. */
  accessibilityLabel?: string;
  testID?: string;
}

/** A few words in a small box: a state, a tier, where figures come from. */
export function Tag(props: TagProps) {
  const { children, tone, dot, icon, lines, style, textStyle, live, accessibilityLabel } = props;
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  const dotColor = dot === true ? tone : dot;
  return (
    <View testID={props.testID} style={[sheet.box, tone !== undefined && tint(tone), style]}>
      {dotColor && <View style={[sheet.dot, { backgroundColor: dotColor }]} />}
      {icon && <Lucide name={icon} width={12} color={tone ?? textSecondary} />}
      <Text
        numberOfLines={lines}
        maxFontSizeMultiplier={1.5}
        accessibilityLabel={accessibilityLabel}
        accessibilityLiveRegion={live ? "polite" : undefined}
        style={[sheet.text, tone !== undefined && { color: tone }, textStyle]}
      >
        {children}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  box: {
    flexDirection: "row",
    alignItems: "center",
    flexShrink: 1,
    gap: 6,
    paddingVertical: 3,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 6,
    backgroundColor: c.bgElevated,
  },
  dot: { flexShrink: 0, width: 6, height: 6, borderRadius: 3 },
  text: { ...text(11, c.textSecondary, "500"), flexShrink: 1 },
}));
