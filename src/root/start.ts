import { getRandomValues } from "expo-crypto";
import { File, Paths } from "expo-file-system";
import { AppState, Dimensions } from "react-native";
import { installServices } from "../platform/browser/services";
import { deviceStore } from "../platform/stores/deviceStore";

/** No backup holds the cache. */
const siteNote = () => new File(Paths.cache, "site-knows-phone");

installServices({
  device: deviceStore,
  isForeground: () => AppState.currentState === "active",
  onForegroundChange: (listener) => void AppState.addEventListener("change", listener),
  windowWidth: () => Dimensions.get("window").width,
  getRandomValues,
  siteNote: { isThere: () => siteNote().exists, leave: () => siteNote().create() },
});
