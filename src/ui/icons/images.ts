import type { ImageSourcePropType } from "react-native";

/** The app's pictures by the path that the site serves them under. */
export const IMG: Record<"/images/halvoquin-prototype/gold.png", ImageSourcePropType> = {
  "/images/halvoquin-prototype/gold.png": require("../assets/gold.png"),
};
