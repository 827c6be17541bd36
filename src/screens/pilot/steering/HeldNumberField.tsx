import { type ComponentProps, useState } from "react";
import { NumberField } from "../../../ui";

interface HeldNumberFieldProps
  extends Omit<
    ComponentProps<typeof NumberField>,
    "value" | "onChangeValue" | "onChange" | "onBlur"
  > {
  value: number;
  /** What becomes of a typed number; NaN when there is none. */
  hold(typed: number): number;
  onChange(value: number): void;
}

/** A field for a number with limits. What is typed stays as it is until the field is left. */
export function HeldNumberField({ value, hold, onChange, ...field }: HeldNumberFieldProps) {
  const [typed, setTyped] = useState<string | null>(null);
  const isTyped = typed !== null && Object.is(hold(numberIn(typed)), value);
  return (
    <NumberField
      {...field}
      value={isTyped ? typed : value}
      onChangeValue={(text) => {
        setTyped(text);
        onChange(hold(numberIn(text)));
      }}
      onBlur={() => setTyped(null)}
    />
  );
}

const numberIn = (text: string) => (text ? Number(text) : Number.NaN);
