import { type Ref, useState } from "react";
import { TextInput, type TextInputProps } from "react-native";
import { useTokens } from "./colors";
import { text } from "./text";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

/** A text field takes what is typed as it is typed. */
const textInputDefaults = {
  autoCapitalize: "none",
  autoCorrect: false,
  spellCheck: false,
  underlineColorAndroid: "transparent",
} satisfies TextInputProps;

interface InputProps extends TextInputProps {
  ref?: Ref<TextInput>;
}

/** A text input without a label, in the kit's box unless `style` says otherwise. */
export function Input({ style, onFocus, onBlur, ...settings }: InputProps) {
  const sheet = useSheet(sheets);
  const { textMuted } = useTokens();
  const [focused, setFocused] = useState(false);
  return (
    <TextInput
      {...textInputDefaults}
      placeholderTextColor={textMuted}
      {...settings}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
      style={[sheet.input, style, focused && sheet.focusRing]}
    />
  );
}

const sheets = themed((c) => ({
  input: {
    ...text(13, c.textPrimary),
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 4,
    backgroundColor: c.bgElevated,
  },
  focusRing: {
    outlineColor: "#ecc371",
    outlineOffset: 3,
    outlineStyle: "solid",
    outlineWidth: 3,
  },
}));
