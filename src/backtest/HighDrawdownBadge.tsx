import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { Lucide, text, themed, tint, useSheet, useTokens } from "../ui";
import { isHighDrawdownPct } from "./highDrawdown";

interface HighDrawdownBadgeProps {
  drawdownPct: number | null | undefined;
  /** What a screen reader says of it. */
  label: string;
  /** Of the shield. */
  size?: 12 | 14;
  /** Says what it marks, in place of the shield alone. */
  named?: boolean;
  testID: string;
}

/** Warns beside a drawdown, or the preset that had it; nothing where it isn't high. */
export function HighDrawdownBadge({
  drawdownPct,
  label,
  named,
  size = named ? 12 : 14,
  testID,
}: HighDrawdownBadgeProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { loss } = useTokens();
  if (!isHighDrawdownPct(drawdownPct)) return null;
  return (
    <View
      testID={testID}
      {...(!named && { accessibilityRole: "image", accessibilityLabel: label })}
      style={named && sheet.tag}
    >
      <Lucide name="ShieldAlert" width={size} color={loss} />
      {named && (
        <Text numberOfLines={1} accessibilityLabel={label} style={sheet.text}>
          {t("common.highDrawdown")}
        </Text>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  tag: {
    ...tint(c.loss),
    flexDirection: "row",
    alignItems: "center",
    gap: 4,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 4,
  },
  text: { ...text(10, c.loss, "500"), lineHeight: 12 },
}));
