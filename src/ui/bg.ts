import type { ViewStyle } from "react-native";

/** A style fragment that paints CSS gradients behind a view. */
export function bg(gradient: string): Required<Pick<ViewStyle, "experimental_backgroundImage">> {
  return { experimental_backgroundImage: gradient };
}
