import { type Ref, use, useEffect, useEffectEvent, useState } from "react";
import { TextInput, type TextInputProps } from "react-native";
import { alpha } from "../alpha";
import { useTokens } from "../colors";
import { text } from "../text";
import { themed } from "../themed";
import { useSheet } from "../useSheet";
import { TypingContext } from "./FormScroll";
import { fieldBox } from "./fieldBox";

/** A text field takes what is typed as it is typed. */
const textInputDefaults = {
  autoCapitalize: "none",
  autoComplete: "off",
  autoCorrect: false,
  spellCheck: false,
  underlineColorAndroid: "transparent",
} satisfies TextInputProps;

interface InputProps extends TextInputProps {
  ref?: Ref<TextInput>;
  onSubmitEditing?(): void;
  invalid?: boolean;
  /** Its value differs from the one in force. */
  changed?: boolean;
}

/** A text input without a label, in the kit's box unless `style` says otherwise. */
export function Input({
  invalid = false,
  changed,
  style,
  onFocus,
  onBlur,
  onSubmitEditing,
  ...settings
}: InputProps) {
  const sheet = useSheet(sheets);
  const { textMuted, brandPrimary } = useTokens();
  const [focused, setFocused] = useState(false);
  const tellTyping = use(TypingContext);
  // A quick Enter reaches the app together with the last letter, which has to be drawn first.
  const [submits, setSubmits] = useState(0);
  const submit = useEffectEvent(() => onSubmitEditing?.());
  useEffect(() => {
    if (submits > 0) submit();
  }, [submits]);
  return (
    <TextInput
      {...textInputDefaults}
      placeholderTextColor={textMuted}
      // A phone's own green ones otherwise.
      cursorColor={brandPrimary}
      selectionHandleColor={brandPrimary}
      selectionColor={alpha(brandPrimary, 0.35)}
      {...settings}
      aria-invalid={invalid}
      // Counted, since a phone tells of every Enter by the same event.
      onSubmitEditing={onSubmitEditing && (() => setSubmits((count) => count + 1))}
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
      style={[
        sheet.input,
        changed && sheet.changed,
        style,
        focused && sheet.focused,
        invalid && sheet.invalid,
      ]}
    />
  );
}

const sheets = themed((c) => ({
  input: { ...text(13, c.textPrimary), ...fieldBox(c) },
  changed: { borderColor: alpha(c.brandPrimary, 0.6) },
  focused: {
    borderColor: c.brandPrimary,
    outlineColor: "#ecc371",
    outlineOffset: 3,
    outlineStyle: "solid",
    outlineWidth: 3,
  },
  invalid: { borderColor: c.loss },
}));
