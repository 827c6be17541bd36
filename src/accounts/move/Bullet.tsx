import { Text, View } from "react-native";
import { useAuthSheet } from "../forms/useAuthSheet";

export function Bullet({ text }: { text: string }) {
  const sheet = useAuthSheet();
  return (
    <View style={{ flexDirection: "row", gap: 8 }}>
      <Text style={[sheet.primary, { flexShrink: 0 }]}>•</Text>
      <Text style={sheet.primary}>{text}</Text>
    </View>
  );
}
