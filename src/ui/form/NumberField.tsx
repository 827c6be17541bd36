import { useState } from "react";
import { Field, type FieldProps } from "./Field";
import { typedNumber } from "./typedNumber";

interface NumberFieldProps extends Omit<FieldProps, "value" | "onChange" | "onChangeText"> {
  /** NaN for none. */
  value: number;
  /** Hears of every edit. */
  onChange(value: number): void;
  /** What becomes of a typed number that has limits. */
  hold?(typed: number): number;
  /** How many decimals the number has at most; two unless given. */
  decimals?: number;
}

const asTyped = (typed: number) => typed;

/** A field for a number. What is typed stays as it is until the field is left. */
export function NumberField({
  value,
  onChange,
  hold = asTyped,
  decimals,
  onBlur,
  ...field
}: NumberFieldProps) {
  const [typed, setTyped] = useState<string | null>(null);
  // Another value than the typed one comes from elsewhere.
  const isTyped = typed !== null && Object.is(hold(typedNumber(typed, decimals).reported), value);
  return (
    <Field
      inputMode="decimal"
      {...field}
      value={isTyped ? typed : Number.isNaN(value) ? "" : `${value}`}
      onChangeText={(text) => {
        const { shown, reported } = typedNumber(text, decimals);
        setTyped(shown);
        onChange(hold(reported));
      }}
      onBlur={(event) => {
        setTyped(null);
        onBlur?.(event);
      }}
    />
  );
}
