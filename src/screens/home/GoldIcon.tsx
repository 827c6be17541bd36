import { View } from "react-native";
import { Icon, type IconName, themed, useSheet } from "../../ui";

/** An icon in a faintly golden box. */
export function GoldIcon({ name }: { name: IconName }) {
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.box}>
      <Icon name={name} width={20} color={sheet.icon.color} strokeWidth={1.9} />
    </View>
  );
}

const sheets = themed((_c, pick) => ({
  box: {
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    width: 28,
    height: 28,
    borderRadius: 7,
    backgroundColor: pick("rgba(52,43,24,0.25)", "#fdf8ed"),
  },
  icon: { color: pick("#e5b454", "#d69e2b") },
}));
