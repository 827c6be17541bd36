import type { ComponentProps } from "react";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import { Labelled } from "./form/Labelled";
import { OptionBtn } from "./OptionBtn";

interface ButtonGroupProps<Id extends string> {
  label: string;
  /** Leaves the label to screen readers. */
  labelHidden?: boolean;
  options: readonly { id: Id; label: string }[];
  value: Id;
  /** Hears every press, also on the chosen option. */
  onChange(id: NoInfer<Id>): void;
  /** Begins the identifier of each button. */
  testPrefix: string;
  look?: ComponentProps<typeof OptionBtn>["look"];
  /** Buttons of equal width, as many to a row, or fewer of them where the phone enlarges texts. */
  columns?: 2 | 3;
}

/** Buttons of which one is chosen. */
export function ButtonGroup<Id extends string>({
  label,
  labelHidden = false,
  options,
  value,
  onChange,
  testPrefix,
  look,
  columns,
}: ButtonGroupProps<Id>) {
  const enlarged = Math.max(1, useWindowDimensions().fontScale);
  // Short of their share, so that the gaps find room.
  const share = columns && { flexBasis: `${(enlarged * 80) / columns}%` as const };
  const buttons = (
    <View role="group" accessibilityLabel={label} style={styles.buttons}>
      {options.map((option) => (
        <OptionBtn
          key={option.id}
          testID={`${testPrefix}-${option.id}`}
          look={look}
          label={option.label}
          selected={option.id === value}
          onPress={() => onChange(option.id)}
          style={share && [styles.column, share]}
        />
      ))}
    </View>
  );
  return labelHidden ? buttons : <Labelled label={label}>{buttons}</Labelled>;
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  column: { flexGrow: 1, paddingHorizontal: 4 },
});
