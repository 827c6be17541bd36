import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { dayTexts } from "../market/dayTexts";
import { Figure } from "../ui";
import { useDataValue } from "./useData";

/** How far a symbol's price went in the last 24 hours. */
export function DayFigures({ symbol }: { symbol: string }) {
  const t = useTranslations("home.hero.stats");
  const { high, low, volatility } = dayTexts(useDataValue((data) => data.getQuote(symbol)));
  return (
    <View style={styles.row}>
      <Figure size={13} label={t("high24h")} value={high} />
      <Figure size={13} label={t("low24h")} value={low} />
      <Figure size={13} label={t("volatility")} value={volatility} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: "row", flexWrap: "wrap", gap: 8 } });
