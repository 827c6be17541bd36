import { type StyleProp, Text, type ViewStyle } from "react-native";
import { Tappable } from "./Tappable";
import { text } from "./text";
import { themed } from "./themed";
import { tint } from "./tint";
import { useSheet } from "./useSheet";

interface OptionBtnProps {
  label: string;
  /** Left out where a press only does something, like filling a field in. */
  selected?: boolean;
  onPress(): void;
  /**
   * How the chosen one stands out: filled with amber, tinted with it, as a golden pill, or by its
   * outline or a line below it alone.
   */
  look?: "filled" | "tinted" | "gold" | "outlined" | "underlined";
  role?: "button" | "tab" | "radio";
  disabled?: boolean;
  /** Height and width; 32 high unless given. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** One of several things to press: a pill, a chip or a tab. */
export function OptionBtn({
  label,
  selected,
  onPress,
  look = "tinted",
  role = "button",
  disabled = false,
  style,
  testID,
}: OptionBtnProps) {
  const sheet = useSheet(sheets);
  return (
    <Tappable
      testID={testID}
      accessibilityRole={role}
      aria-selected={role === "radio" ? undefined : selected}
      aria-checked={role === "radio" ? selected : undefined}
      disabled={disabled}
      hitSlop={{ top: 6, bottom: 6 }}
      onPress={onPress}
      style={[
        sheet.option,
        look === "gold" && sheet.pill,
        look === "outlined" && sheet.bare,
        look === "underlined" && sheet.tab,
        selected && sheet[look],
        disabled && sheet.disabled,
        style,
      ]}
    >
      <Text
        numberOfLines={2}
        maxFontSizeMultiplier={1.5}
        style={[
          sheet.label,
          look === "gold" && sheet.pillLabel,
          look === "underlined" && sheet.tabLabel,
          selected && sheet[`${look}Label`],
        ]}
      >
        {label}
      </Text>
    </Tappable>
  );
}

const sheets = themed((c, pick) => ({
  option: {
    alignItems: "center",
    justifyContent: "center",
    minWidth: 0,
    minHeight: 32,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 8,
    backgroundColor: c.bgElevated,
  },
  pill: { borderRadius: 16 },
  bare: { backgroundColor: "transparent" },
  tab: {
    minHeight: 40,
    // Over the line below all tabs.
    marginBottom: -1,
    borderWidth: 0,
    borderBottomWidth: 2,
    borderColor: "transparent",
    borderRadius: 0,
    backgroundColor: "transparent",
  },
  filled: { borderColor: c.brandPrimary, backgroundColor: c.brandPrimary },
  tinted: { ...tint(c.brandPrimary), borderColor: c.brandPrimary },
  gold: {
    borderColor: pick("#8a6a2e", "#d9a94c"),
    backgroundColor: pick("#3d321b", "#fff4da"),
  },
  outlined: { borderColor: c.brandPrimary },
  underlined: { borderColor: c.brandPrimary },
  disabled: { opacity: 0.45 },
  label: { ...text(12, c.textSecondary, "500"), textAlign: "center" },
  pillLabel: { fontSize: 11 },
  tabLabel: { fontSize: 13 },
  filledLabel: { color: c.onBrand, fontWeight: "600" },
  tintedLabel: { color: c.brandPrimary },
  goldLabel: { color: pick("#e7c374", "#a97620"), fontWeight: "600" },
  outlinedLabel: { color: c.textPrimary },
  underlinedLabel: { color: c.textPrimary },
}));
