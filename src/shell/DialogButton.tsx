import { StyleSheet } from "react-native";
import { Btn } from "../ui";

interface DialogButtonProps {
  label: string;
  onPress(): void;
  primary?: boolean;
  disabled?: boolean;
  testID?: string;
}

/** A button of a dialog's footer. */
export function DialogButton({ primary = false, disabled = false, ...button }: DialogButtonProps) {
  return (
    <Btn
      {...button}
      kind={primary ? "primary" : "secondary"}
      disabled={disabled}
      style={[styles.button, disabled && styles.disabled]}
    />
  );
}

const styles = StyleSheet.create({
  button: { height: 40, maxWidth: "100%" },
  disabled: { opacity: 0.45 },
});
