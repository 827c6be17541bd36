import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { shownParams } from "../../backtest/frameParams";
import type { BotInstance } from "../../bots/botRecords";
import type { EngineTimeframe } from "../../bots/engine/engineTimeframe";
import { presetTier } from "../../bots/presetTier";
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

  const settings: Record<string, string> = {
    [t("markets.colSymbol")]: symbol,
    [t("strategyCenter.engineCol")]: t(`strategy.${strategyId}.name`),
    [t("strategyCenter.presetColTier")]: t(`strategy.preset.${tier}`),
    [t("botDetail.strategyCapital")]: formatCurrency(investment, "USD", locale),
    [t("simBot.timeframeLabel")]: timeframe,
  };
  if (hasBounds) {
    const bounds = `${price(lowerPrice)} ~ ${formatOrDash(upperPrice, price)}`;
    settings[t("botDetail.priceRange")] = bounds;
  }
  // The timeframe is told already, and bounds say more than a band.
  const told = ["timeframeMinutes", hasBounds && "bandPct"];
  for (const { key, label, textOf } of shownParams(t, strategyId)) {
    if (!told.includes(key)) settings[label] = textOf(params);
  }

  return (
    <Card title={t("simBot.settingsTitle")}>
      <View testID="sim-settings" style={styles.rows}>
        {Object.entries(settings).map(([label, value], at) => (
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
  value: { fontWeight: "600" },
});
