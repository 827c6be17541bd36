import { Text, View } from "react-native";
import { text, themed, useSheet, useTheme } from "../../ui";
import type { AvatarColor } from "./profile";
import { profileInitials } from "./profileInitials";

interface ProfileAvatarProps {
  name: string;
  color: AvatarColor;
  size?: "md" | "lg";
  testID?: string;
}

/** The initials of a name in a coloured circle. */
export function ProfileAvatar({ name, color, size = "md", testID }: ProfileAvatarProps) {
  const sheet = useSheet(sheets);
  const [background, ink, border] = PAINTS[useTheme().theme][color];
  return (
    <View
      testID={testID}
      aria-hidden
      style={[sheet.circle, sheet[size], { backgroundColor: background, borderColor: border }]}
    >
      <Text
        numberOfLines={1}
        allowFontScaling={false}
        style={[sheet.initials, sheet[`${size}Text`], { color: ink }]}
      >
        {profileInitials(name)}
      </Text>
    </View>
  );
}

/** Background, text and border. */
type Paint = [string, string, string];

const PAINTS: Record<"dark" | "light", Record<AvatarColor, Paint>> = {
  dark: {
    gold: ["#302c21", "#e8c472", "#a78339"],
    green: ["#1d2c23", "#7fd3a0", "#3d7a55"],
    blue: ["#1b2633", "#8cc0ea", "#3b6487"],
    violet: ["#271f33", "#c4a3ec", "#5f4687"],
    rose: ["#33202a", "#f0a3b6", "#874458"],
    slate: ["#22272e", "#b8c0ca", "#4b5563"],
  },
  light: {
    gold: ["#ebd2a0", "#74531f", "#f8eacc"],
    green: ["#cfe9d8", "#1f6b3d", "#e6f5ec"],
    blue: ["#cfe3f2", "#1f4f74", "#e7f1f9"],
    violet: ["#e3d6f2", "#5a2f86", "#f1eaf9"],
    rose: ["#f4d3da", "#8a2c41", "#fae9ed"],
    slate: ["#dde1e6", "#3d4651", "#eef0f3"],
  },
};

const sheets = themed(() => ({
  circle: {
    flexShrink: 0,
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
    borderWidth: 2,
  },
  md: { width: 25, height: 25, borderRadius: 12.5 },
  lg: { width: 44, height: 44, borderRadius: 22 },
  initials: { fontWeight: "700" },
  mdText: { ...text(10), lineHeight: 14 },
  lgText: { ...text(16), lineHeight: 22 },
}));
