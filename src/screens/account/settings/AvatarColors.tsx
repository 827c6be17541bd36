import { View } from "react-native";
import { useTranslations } from "use-intl";
import { ProfileAvatar } from "../../../accounts/profile/ProfileAvatar";
import { AVATAR_COLORS, type AvatarColor } from "../../../accounts/profile/profile";
import { Labelled, Tappable, themed, useSheet } from "../../../ui";

interface AvatarColorsProps {
  /** Drawn in each colour. */
  name: string;
  value: AvatarColor;
  onChange(color: AvatarColor): void;
}

export function AvatarColors({ name, value, onChange }: AvatarColorsProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const label = t("account.profile.colorLabel");
  return (
    <Labelled label={label}>
      <View accessibilityRole="radiogroup" accessibilityLabel={label} style={sheet.colors}>
        {AVATAR_COLORS.map((color) => (
          <Tappable
            key={color}
            accessibilityRole="radio"
            accessibilityLabel={t(`account.profile.color.${color}`)}
            aria-checked={color === value}
            onPress={() => onChange(color)}
            style={sheet.color}
            testID={`profile-color-${color}`}
          >
            <View style={[sheet.ring, color === value && sheet.chosen]}>
              <ProfileAvatar name={name} color={color} />
            </View>
          </Tappable>
        ))}
      </View>
    </Labelled>
  );
}

const sheets = themed((c) => ({
  /** The first ring stands below the label, the room for a thumb around it beside. */
  colors: { flexDirection: "row", flexWrap: "wrap", marginHorizontal: -5, marginVertical: -4 },
  color: { alignItems: "center", justifyContent: "center", width: 44, height: 44 },
  ring: { padding: 2, borderWidth: 2, borderColor: "transparent", borderRadius: 17 },
  chosen: { borderColor: c.brandPrimary },
}));
