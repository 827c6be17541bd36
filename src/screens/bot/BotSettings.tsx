import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { presetTier } from "../../engine/catalog/presetTier";
import { shownParams } from "../../engine/catalog/shownParams";
import type { EngineTimeframe } from "../../engine/engineTimeframe";
import { defaultDecimals } from "../../market/symbols";
import { Card, LabelValue } from "../../ui";
import { formatCurrency, formatOrDash } from "../../ui/format";

interface BotSettingsProps {
  bot: BotInstance;
  timeframe: EngineTimeframe;
}

/** What a bot was told to do. */
export function BotSettings({ bot, timeframe }: BotSettingsProps) {
  const t = useTranslations();
  const locale = useLocale();
  const { symbol, strategyId, params, investment } = bot;
  const tier = presetTier(bot);
  const { lowerPrice = 0, upperPrice } = params;
  const hasBounds = strategyId === "grid" && tier === "custom" && lowerPrice > 0;
  const price = (value: number) => value.toFixed(defaultDecimals(symbol));

  // The timeframe is told already, and bounds say more than a band.
  const told = ["timeframeMinutes", hasBounds && "bandPct"];
  const bounds = {
    label: t("botDetail.priceRange"),
    value: `${price(lowerPrice)} ~ ${formatOrDash(upperPrice, price)}`,
  };
  const settings = [
    { label: t("markets.colSymbol"), value: symbol },
    { label: t("strategyCenter.engineCol"), value: t(`strategy.${strategyId}.name`) },
    { label: t("strategyCenter.presetColTier"), value: t(`strategy.preset.${tier}`) },
    { label: t("botDetail.strategyCapital"), value: formatCurrency(investment, "USD", locale) },
    { label: t("simBot.timeframeLabel"), value: timeframe },
    ...(hasBounds ? [bounds] : []),
    ...shownParams(t, strategyId)
      .filter(({ key }) => !told.includes(key))
      .map(({ label, textOf }) => ({ label, value: textOf(params) })),
  ];

  return (
    <Card title={t("simBot.settingsTitle")}>
      <View testID="sim-settings" style={styles.rows}>
        {settings.map(({ label, value }, at) => (
          <LabelValue
            key={label}
            ruled={at > 0}
            label={label}
            value={<Text style={styles.value}>{value}</Text>}
          />
        ))}
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 9, paddingVertical: 9 },
  value: { fontWeight: "700" },
});
