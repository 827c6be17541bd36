import { type StyleProp, Text, type ViewStyle } from "react-native";
import { bg } from "./bg";
import { Lucide } from "./icons/Lucide";
import type { LucideName } from "./icons/lucideIcons";
import { Tappable } from "./Tappable";
import { text } from "./text";
import { themed } from "./themed";
import { thumbRoom } from "./thumbRoom";
import { tint } from "./tint";
import { useSheet } from "./useSheet";

interface BtnProps {
  /** "gain" and "loss" are filled with that tone, "lossTint" only tinted. */
  kind?: "primary" | "secondary" | "outline" | "plain" | "link" | "gain" | "loss" | "lossTint";
  label: string;
  onPress(): void;
  /** "link" for a button that opens another page. */
  role?: "button" | "link";
  /** Stands before the label. */
  icon?: LucideName;
  /** Stands after the label of a button that leads on. */
  iconAfter?: LucideName;
  disabled?: boolean;
  /** What it began is still under way. */
  busy?: boolean;
  /** Takes all the width there is, in place of what its label needs. */
  wide?: boolean;
  /** Of the label; 13 unless given, for a link 12. */
  size?: 11 | 12 | 13 | 14;
  style?: StyleProp<ViewStyle>;
  /** Said in place of the label. */
  accessibilityLabel?: string;
  testID?: string;
}

/** Answers a thumb that just misses a button's box, the lowest of which is 26 high. */
const SLOP = { top: 9, bottom: 9 };

export function Btn({
  kind = "secondary",
  label,
  onPress,
  role = "button",
  icon,
  iconAfter,
  busy = false,
  disabled = busy,
  wide = false,
  size,
  style,
  // Without one a phone goes on calling a button busy that was it once.
  accessibilityLabel = label,
  testID,
}: BtnProps) {
  const sheet = useSheet(sheets);
  const labelStyle = sheet[`${kind}Text`];
  return (
    <Tappable
      testID={testID}
      accessibilityRole={role}
      accessibilityLabel={accessibilityLabel}
      aria-busy={busy}
      disabled={disabled}
      hitSlop={kind === "link" ? undefined : SLOP}
      onPress={onPress}
      style={[sheet[kind], wide && sheet.wide, disabled && sheet.disabled, style]}
    >
      {icon && <Lucide name={icon} width={14} color={labelStyle.color} />}
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.5}
        style={[labelStyle, size && { fontSize: size }]}
      >
        {label}
      </Text>
      {iconAfter && <Lucide name={iconAfter} width={14} color={labelStyle.color} />}
    </Tappable>
  );
}

const sheets = themed((c, pick) => {
  const row = {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "flex-start",
    gap: 6,
    maxWidth: "100%",
  } as const;
  const box = {
    ...row,
    justifyContent: "center",
    height: 36,
    paddingHorizontal: 14,
    borderRadius: 8,
  } as const;
  const label = (color: string, weight: "500" | "600" = "500") => ({
    ...text(13, color, weight),
    flexShrink: 1,
  });
  return {
    primary: { ...box, ...bg(c.goldFill) },
    primaryText: label(c.onGold, "600"),
    secondary: {
      ...box,
      borderWidth: 1,
      borderColor: c.borderSubtle,
      backgroundColor: c.bgSurface,
    },
    secondaryText: label(c.textSecondary),
    outline: {
      ...box,
      borderWidth: 1,
      borderColor: pick("#6e572a", "#f0d6a6"),
      backgroundColor: pick("#191a1c", "#fffdf8"),
    },
    outlineText: label(pick("#e0bb67", "#a9792b")),
    plain: box,
    plainText: label(c.textSecondary),
    gain: { ...box, backgroundColor: c.gain },
    gainText: label(c.onBrand, "600"),
    loss: { ...box, backgroundColor: c.loss },
    lossText: label("#ffffff", "600"),
    lossTint: { ...box, ...tint(c.loss), borderWidth: 1 },
    lossTintText: label(c.loss),
    link: { ...thumbRoom, ...row },
    linkText: { ...text(12, c.brandPrimary), flexShrink: 1, textDecorationLine: "underline" },
    wide: { alignSelf: "stretch" },
    disabled: { opacity: 0.45 },
  };
});
