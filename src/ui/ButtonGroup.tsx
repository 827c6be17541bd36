import type { ComponentProps } from "react";
import { useWindowDimensions, View } from "react-native";
import { Labelled } from "./form/Labelled";
import { OptionBtn } from "./OptionBtn";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

/** What the buttons can be, and what a screen reader calls all of them and each. */
const ROLES = {
  buttons: ["group", "button"],
  /** Each shows one part of the page. The label is left to screen readers. */
  tabs: ["tablist", "tab"],
  /** Each answers the question that the label asks. */
  answers: ["radiogroup", "radio"],
} as const;

interface ButtonGroupProps<Id extends string> {
  label: string;
  /** Leaves the label to screen readers. */
  labelHidden?: boolean;
  options: readonly { id: Id; label: string; disabled?: boolean }[];
  /** The chosen one; none where a press only fills something in. */
  value?: Id;
  /** Hears every press, also on the chosen option. */
  onChange(id: NoInfer<Id>): void;
  /** Begins the identifier of each button. */
  testPrefix: string;
  kind?: keyof typeof ROLES;
  look?: ComponentProps<typeof OptionBtn>["look"];
  /**
   * Buttons of equal width, as many to a row, or fewer of them where enlarged texts need the room.
   * "fit" shares each row by the lengths of the labels.
   */
  columns?: 2 | 3 | 4 | 5 | "fit";
  /** Somewhat higher buttons, for labels in two lines and for what a form turns on. */
  tall?: boolean;
  disabled?: boolean;
}

/** Buttons in rows, of which one may be the chosen one. */
export function ButtonGroup<Id extends string>({
  label,
  labelHidden = false,
  options,
  value,
  onChange,
  testPrefix,
  kind = "buttons",
  look,
  columns,
  tall = false,
  disabled = false,
}: ButtonGroupProps<Id>) {
  const sheet = useSheet(sheets);
  // Short of an equal part, so that the gaps find room.
  const part = typeof columns === "number" && (`${100 / columns - 3.5}%` as const);
  const isEnlarged = useWindowDimensions().fontScale > 1;
  const isLabelShown = !labelHidden && kind !== "tabs";
  const [role, buttonRole] = ROLES[kind];
  const buttons = (
    <View
      // A phone leaves out a view that only arranges others, and its label with it.
      collapsable={isLabelShown}
      role={role}
      accessibilityLabel={label}
      style={[sheet.buttons, look === "underlined" && sheet.line]}
    >
      {options.map((option) => (
        <OptionBtn
          key={option.id}
          testID={`${testPrefix}-${option.id}`}
          role={buttonRole}
          look={look}
          label={option.label}
          selected={value && option.id === value && !option.disabled}
          disabled={disabled || option.disabled}
          onPress={() => onChange(option.id)}
          style={[
            columns && sheet.column,
            part && (isEnlarged ? { minWidth: part } : { flexBasis: part }),
            tall && sheet.tall,
          ]}
        />
      ))}
    </View>
  );
  return isLabelShown ? <Labelled label={label}>{buttons}</Labelled> : buttons;
}

const sheets = themed((c) => ({
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  line: { borderBottomWidth: 1, borderColor: c.borderSubtle },
  column: { flexGrow: 1, paddingHorizontal: 2 },
  tall: { minHeight: 36 },
}));
