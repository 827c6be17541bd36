import { getRandomValues } from "expo-crypto";
import { AppState, Dimensions } from "react-native";
import { installServices } from "../platform/browser/services";
import { deviceStore } from "../platform/stores/deviceStore";

installServices({
  device: deviceStore,
  isForeground: () => AppState.currentState === "active",
  onForegroundChange: (listener) => void AppState.addEventListener("change", listener),
  windowWidth: () => Dimensions.get("window").width,
  getRandomValues,
});
