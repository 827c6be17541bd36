import { Text } from "react-native";
import { LabelValue, toneStyle, useColors } from "../../ui";
import type { Tone } from "./tones";

interface ValueRowProps {
  label: string;
  value: string;
  tone?: Tone;
  /** Of the value. */
  testID?: string;
}

/** A label with its value, which may be coloured by what it says. */
export function ValueRow({ label, value, tone = "", testID }: ValueRowProps) {
  const colors = useColors();
  return (
    <LabelValue
      label={label}
      value={
        <Text testID={testID} style={toneStyle(colors, tone)}>
          {value}
        </Text>
      }
    />
  );
}
