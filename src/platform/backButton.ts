import { BackHandler } from "react-native";

/** Hears the hardware back button, the newest listener first; true means the press was used. */
export function onBackButton(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener("hardwareBackPress", listener);
  return () => subscription.remove();
}
