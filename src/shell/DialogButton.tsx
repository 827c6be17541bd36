import type { ComponentProps } from "react";
import { StyleSheet } from "react-native";
import { Btn } from "../ui";

type DialogButtonProps = Pick<
  ComponentProps<typeof Btn>,
  "kind" | "label" | "onPress" | "disabled" | "busy" | "testID"
>;

/** A button of a dialog's footer. */
export function DialogButton(button: DialogButtonProps) {
  return <Btn {...button} style={styles.button} />;
}

const styles = StyleSheet.create({ button: { height: 40, maxWidth: "100%" } });
