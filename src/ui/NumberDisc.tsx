import { Text, View } from "react-native";
import { text } from "./text";
import { themed } from "./themed";
import { tint } from "./tint";
import { useSheet } from "./useSheet";

/** Stands before one of several steps. */
export function NumberDisc({ children }: { children: number }) {
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.disc}>
      <Text maxFontSizeMultiplier={1.5} style={sheet.number}>
        {children}
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  disc: {
    ...tint(c.brandPrimary, 0.25),
    alignItems: "center",
    justifyContent: "center",
    width: 24,
    height: 24,
    borderWidth: 1,
    borderRadius: 12,
  },
  number: text(12, c.brandPrimary, "600"),
}));
