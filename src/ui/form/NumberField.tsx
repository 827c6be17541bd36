import { useState } from "react";
import { Field, type FieldProps } from "./Field";
import { type NumberFilter, typedNumber } from "./numberFilters";

interface NumberFieldProps extends Omit<FieldProps, "value" | "onChangeText"> {
  /** A number, where NaN is none, or the text that was reported last. */
  value: number | string;
  /** Hears the number's text after every edit; empty while there is none. */
  onChangeValue(number: string): void;
  filter?: NumberFilter;
}

/** A field for a number. It keeps "12." as typed for as long as its value is 12. */
export function NumberField({
  value,
  onChangeValue,
  filter = typedNumber,
  ...field
}: NumberFieldProps) {
  const [typed, setTyped] = useState("");
  const held = Number.isNaN(value) ? "" : String(value);
  const { reported } = filter(typed);
  const isCurrent =
    typeof value === "number" && reported ? Number(reported) === value : reported === held;
  return (
    <Field
      inputMode="decimal"
      {...field}
      value={isCurrent ? typed : held}
      onChangeText={(text) => {
        const next = filter(text);
        setTyped(next.shown);
        onChangeValue(next.reported);
      }}
    />
  );
}
