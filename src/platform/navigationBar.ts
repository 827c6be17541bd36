import { NavigationBar as PhoneButtons } from "expo-navigation-bar";
import { useEffect } from "react";

/**
 * Gives the phone's own buttons, where it has any, the colour that shows on the app. A window that is
 * made anew has its default again, and the toolkit sends only what differs from the last it sent.
 */
export function NavigationBar({ style }: { style: "light" | "dark" }): null {
  useEffect(() => {
    PhoneButtons.setStyle(style === "light" ? "dark" : "light");
    PhoneButtons.setStyle(style);
  }, [style]);
  return null;
}
