import type { ReactNode } from "react";
import { Text, View } from "react-native";
import { ReadTogether } from "../ReadTogether";
import { Tappable } from "../Tappable";
import { sentence, text } from "../text";
import { themed } from "../themed";
import { thumbRoom } from "../thumbRoom";
import { useSheet } from "../useSheet";

interface CheckboxProps {
  label: string;
  checked: boolean;
  onChange(checked: boolean): void;
  /** The label with links in it, which a screen reader reaches one by one. */
  children?: ReactNode;
  testID?: string;
}

/** A box to tick, by itself or by the words beside it. */
export function Checkbox({ label, checked, onChange, children, testID }: CheckboxProps) {
  const sheet = useSheet(sheets);
  const toggle = () => onChange(!checked);
  return (
    // The box answers beyond its row, which would have it read before what stands above.
    <ReadTogether style={sheet.row}>
      <Tappable
        testID={testID}
        accessibilityRole="checkbox"
        accessibilityLabel={label}
        aria-checked={checked}
        onPress={toggle}
        style={sheet.target}
      >
        <View style={[sheet.box, checked && sheet.ticked]}>
          {checked && (
            <Text allowFontScaling={false} style={sheet.tick}>
              ✓
            </Text>
          )}
        </View>
      </Tappable>
      <Text
        // A phone calls a text that can be pressed a link, and each part of it too.
        accessibilityRole="text"
        aria-hidden={children === undefined}
        onPress={toggle}
        style={sheet.label}
      >
        {children ?? label}
      </Text>
    </ReadTogether>
  );
}

const sheets = themed((c, pick) => ({
  row: { flexDirection: "row", alignItems: "center" },
  target: { ...thumbRoom, marginLeft: -14, paddingLeft: 14, paddingRight: 14, marginRight: -6 },
  box: {
    alignItems: "center",
    justifyContent: "center",
    width: 16,
    height: 16,
    borderWidth: 1,
    borderColor: pick("#858585", "#767676"),
    backgroundColor: pick("#3b3b3b", "#ffffff"),
    borderRadius: 3,
  },
  ticked: { borderColor: c.brandPrimary, backgroundColor: c.brandPrimary },
  tick: { ...text(11, c.onBrand, "700"), lineHeight: 13 },
  // Also a short one fills its row, which answers anywhere.
  label: { ...sentence(12, c.textPrimary), flexGrow: 1, flexShrink: 1 },
}));
