import { Keyboard } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { createStore, useStore } from "./stores/createStore";

/** Above the system's own bar; null while there is no keyboard. */
const height = createStore<number | null>(null);
Keyboard.addListener("keyboardDidShow", ({ endCoordinates }) => height.set(endCoordinates.height));
Keyboard.addListener("keyboardDidHide", () => height.set(null));

/** For an app that is drawn anew: its phone tells no end of a keyboard that went with the old one. */
export const forgetKeyboard = () => height.set(null);

/** How much of the window's lower end the phone's keyboard covers: the window keeps its size. */
export function useKeyboardHeight(): number {
  const { bottom } = useSafeAreaInsets();
  const shown = useStore(height);
  return shown === null ? 0 : shown + bottom;
}
