import { type Ref, use, useState } from "react";
import { TextInput, type TextInputProps } from "react-native";
import { useTokens } from "../colors";
import { text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { TypingContext } from "./FormScroll";
import { fieldBox } from "./fieldBox";

/** A text field takes what is typed as it is typed. */
const textInputDefaults = {
  autoCapitalize: "none",
  autoCorrect: false,
  spellCheck: false,
  underlineColorAndroid: "transparent",
} satisfies TextInputProps;

interface InputProps extends TextInputProps {
  ref?: Ref<TextInput>;
  invalid?: boolean;
}

/** A text input without a label, in the kit's box unless `style` says otherwise. */
export function Input({ invalid = false, style, onFocus, onBlur, ...settings }: InputProps) {
  const sheet = useSheet(sheets);
  const { textMuted } = useTokens();
  const [focused, setFocused] = useState(false);
  const tellTyping = use(TypingContext);
  return (
    <TextInput
      {...textInputDefaults}
      placeholderTextColor={textMuted}
      {...settings}
      aria-invalid={invalid}
      onFocus={(event) => {
        setFocused(true);
        tellTyping(event.currentTarget);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        tellTyping(null);
        onBlur?.(event);
      }}
      style={[sheet.input, style, focused && sheet.focused, invalid && sheet.invalid]}
    />
  );
}

const sheets = themed((c) => ({
  input: { ...text(13, c.textPrimary), ...fieldBox(c) },
  focused: {
    borderColor: c.brandPrimary,
    outlineColor: "#ecc371",
    outlineOffset: 3,
    outlineStyle: "solid",
    outlineWidth: 3,
  },
  invalid: { borderColor: c.loss },
}));
