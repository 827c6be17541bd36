import { StyleSheet } from "react-native";
import { Btn } from "../ui";

interface DialogButtonProps {
  label: string;
  onPress(): void;
  primary?: boolean;
  disabled?: boolean;
  /** What it began is still under way. */
  busy?: boolean;
  testID?: string;
}

/** A button of a dialog's footer. */
export function DialogButton({ primary = false, ...button }: DialogButtonProps) {
  return <Btn {...button} kind={primary ? "primary" : "secondary"} style={styles.button} />;
}

const styles = StyleSheet.create({ button: { height: 40, maxWidth: "100%" } });
