/** Gives the phone's own buttons, where it has any, the colour that shows on the app. */
export { NavigationBar } from "expo-navigation-bar";
