import type { ComponentProps } from "react";
import { StyleSheet, View } from "react-native";
import { Labelled } from "./form/Labelled";
import { OptionBtn } from "./OptionBtn";
import { useShare } from "./useShare";

interface ButtonGroupProps<Id extends string> {
  label: string;
  /** Leaves the label to screen readers. */
  labelHidden?: boolean;
  options: readonly { id: Id; label: string }[];
  /** The chosen one; none where a press only fills something in. */
  value?: Id;
  /** Hears every press, also on the chosen option. */
  onChange(id: NoInfer<Id>): void;
  /** Begins the identifier of each button. */
  testPrefix: string;
  look?: ComponentProps<typeof OptionBtn>["look"];
  /** Buttons of equal width, as many to a row, or fewer of them where the phone enlarges texts. */
  columns?: 2 | 3 | 4;
  /** Somewhat higher buttons, for what a form turns on. */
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
  look,
  columns,
  tall = false,
  disabled,
}: ButtonGroupProps<Id>) {
  // Short of an equal part, so that the gaps find room.
  const share = useShare(80 / (columns ?? 1));
  const buttons = (
    <View role="group" accessibilityLabel={label} style={styles.buttons}>
      {options.map((option) => (
        <OptionBtn
          key={option.id}
          testID={`${testPrefix}-${option.id}`}
          look={look}
          label={option.label}
          selected={value && option.id === value}
          disabled={disabled}
          onPress={() => onChange(option.id)}
          style={[columns && [styles.column, share], tall && styles.tall]}
        />
      ))}
    </View>
  );
  return labelHidden ? buttons : <Labelled label={label}>{buttons}</Labelled>;
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  column: { paddingHorizontal: 4 },
  tall: { height: 36 },
});
