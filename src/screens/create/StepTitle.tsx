import { Text, View } from "react-native";
import { alpha, text, themed, useSheet } from "../../ui";

export function StepTitle({ number, title }: { number: number; title: string }) {
  const sheet = useSheet(sheets);
  return (
    <View accessible accessibilityRole="header" style={sheet.row}>
      <View style={sheet.disc}>
        <Text style={sheet.number}>{number}</Text>
      </View>
      <Text style={sheet.title}>{title}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  disc: {
    alignItems: "center",
    justifyContent: "center",
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: alpha(c.brandPrimary, 0.15),
  },
  number: text(12, c.brandPrimary, "700"),
  title: { ...text(15, c.textPrimary, "600"), flexShrink: 1 },
}));
