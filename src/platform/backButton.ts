import { BackHandler } from "react-native";

/** Hears the hardware back button; true means that the press was used. */
export function onBackButton(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", listener);
  return () => subscription.remove();
}
