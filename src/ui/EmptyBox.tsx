import { Text, View } from "react-native";
import { text } from "./text";
import { themed } from "./themed";
import { useSheet } from "./useSheet";

interface EmptyBoxProps {
  height: number;
  testID?: string;
  children: string;
}

/** Keeps the place of something that is awaited, or that isn't there, and says so. */
export function EmptyBox({ height, testID, children }: EmptyBoxProps) {
  const sheet = useSheet(sheets);
  return (
    <View testID={testID} style={[sheet.box, { minHeight: height }]}>
      <Text style={sheet.message}>{children}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  box: {
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 8,
    borderWidth: 1,
    borderStyle: "dashed",
    borderColor: c.borderSubtle,
    borderRadius: 8,
  },
  message: { ...text(12, c.textSecondary), textAlign: "center" },
}));
