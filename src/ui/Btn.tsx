import { type StyleProp, Text, type ViewStyle } from "react-native";
import { bg } from "./bg";
import { Tappable } from "./Tappable";
import { text } from "./text";
import { themed } from "./themed";
import { thumbRoom } from "./thumbRoom";
import { useSheet } from "./useSheet";

interface BtnProps {
  kind?: "primary" | "secondary" | "link";
  label: string;
  onPress(): void;
  disabled?: boolean;
  /** Of the label; 13 unless given, for a link 12. */
  size?: 12 | 13 | 14;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function Btn({
  kind = "secondary",
  label,
  onPress,
  disabled = false,
  size,
  style,
  testID,
}: BtnProps) {
  const sheet = useSheet(sheets);
  return (
    <Tappable
      testID={testID}
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={[sheet[kind], disabled && sheet.disabled, style]}
    >
      <Text numberOfLines={1} style={[sheet[`${kind}Text`], size && { fontSize: size }]}>
        {label}
      </Text>
    </Tappable>
  );
}

const sheets = themed((c) => {
  const box = {
    alignSelf: "flex-start",
    alignItems: "center",
    justifyContent: "center",
    height: 36,
    paddingHorizontal: 14,
    borderRadius: 8,
  } as const;
  return {
    primary: { ...box, ...bg(c.goldFill) },
    primaryText: text(13, c.onGold, "600"),
    secondary: {
      ...box,
      borderWidth: 1,
      borderColor: c.borderSubtle,
      backgroundColor: c.bgSurface,
    },
    secondaryText: text(13, c.textSecondary, "500"),
    link: { ...thumbRoom, alignSelf: "flex-start" },
    linkText: { ...text(12, c.brandPrimary), textDecorationLine: "underline" },
    disabled: { opacity: 0.5 },
  };
});
