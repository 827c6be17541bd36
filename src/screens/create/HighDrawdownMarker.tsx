import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { Lucide, sentence, themed, tint, useSheet, useTokens } from "../../ui";

/** Warns of a preset that has fallen far in its backtest. */
export function HighDrawdownMarker() {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { loss } = useTokens();
  return (
    <View testID="high-drawdown-marker" style={sheet.box}>
      <Lucide name="ShieldAlert" width={16} color={loss} />
      <Text style={sheet.text}>{t("strategy.preset.highDrawdownWarning")}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  box: {
    ...tint(c.loss, 0.3),
    flexDirection: "row",
    gap: 8,
    padding: 10,
    borderWidth: 1,
    borderRadius: 8,
  },
  text: { ...sentence(12, c.loss), flex: 1 },
}));
