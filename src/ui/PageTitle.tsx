import { Text, type TextProps } from "react-native";
import { pageSheets } from "./pageSheets";
import { useAnnounced } from "./useAnnounced";
import { useSheet } from "./useSheet";

/** Names the page: a screen reader says it when the page opens. */
export function PageTitle({ children, style, ...settings }: TextProps & { children: string }) {
  const page = useSheet(pageSheets);
  useAnnounced(children);
  return (
    <Text accessibilityRole="header" {...settings} style={[page.pageTitle, style]}>
      {children}
    </Text>
  );
}
