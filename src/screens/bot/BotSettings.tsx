import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { shownParams } from "../../backtest/frameParams";
import type { BotInstance } from "../../bots/botRecords";
import type { EngineTimeframe } from "../../bots/engine/engineTimeframe";
import { presetTier } from "../../bots/presetTier";
import { defaultDecimals } from "../../market/symbols";
import { Card, figures, text, themed, useSheet } from "../../ui";
import { formatCurrency, formatOrDash } from "../../ui/format";

interface BotSettingsProps {
  bot: BotInstance;
  timeframe: EngineTimeframe;
}

/** What a bot was told to do. */
export function BotSettings({ bot, timeframe }: BotSettingsProps) {
  const t = useTranslations();
  const locale = useLocale();
  const sheet = useSheet(sheets);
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
      <View testID="sim-settings">
        {Object.entries(settings).map(([label, value], at) => (
          <View key={label} style={[sheet.row, at > 0 && sheet.ruled]}>
            <Text style={sheet.label}>{label}</Text>
            <Text style={sheet.value}>{value}</Text>
          </View>
        ))}
      </View>
    </Card>
  );
}

const sheets = themed((c) => ({
  row: { flexDirection: "row", justifyContent: "space-between", gap: 12, paddingVertical: 9 },
  ruled: { borderTopWidth: 1, borderColor: c.rowLine },
  label: { ...text(12, c.textSecondary), flexShrink: 1 },
  value: { ...text(12, c.textPrimary, "600"), ...figures, textAlign: "right" },
}));
