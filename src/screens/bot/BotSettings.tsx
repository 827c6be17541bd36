import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { FRAME_PARAMS, formatParam, frameParamValue } from "../../backtest/frameParams";
import type { BotInstance } from "../../bots/botRecords";
import type { EngineTimeframe } from "../../bots/engine/engineTimeframe";
import { presetTier } from "../../bots/presetTier";
import { defaultDecimals } from "../../market/symbols";
import { figures, pageSheets, text, themed, useSheet } from "../../ui";
import { formatCurrency } from "../../ui/format";

interface BotSettingsProps {
  bot: BotInstance;
  timeframe: EngineTimeframe;
}

/** What a bot was told to do. */
export function BotSettings({ bot, timeframe }: BotSettingsProps) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { symbol, strategyId, params, investment } = bot;
  const tier = presetTier(bot);
  const { lowerPrice = 0, upperPrice = 0 } = params;
  const hasBounds = strategyId === "grid" && tier === "custom" && lowerPrice > 0;
  const price = (value: number) => value.toFixed(defaultDecimals(symbol));
  // The timeframe has a row of its own, and bounds say more than a band.
  const told = ["timeframeMinutes", hasBounds && "bandPct"];
  const shownParams = FRAME_PARAMS[strategyId].filter(({ key }) => !told.includes(key));

  const rows: [label: string, value: string][] = [
    [t("markets.colSymbol"), symbol],
    [t("strategyCenter.engineCol"), t(`strategy.${strategyId}.name`)],
    [t("strategyCenter.presetColTier"), t(`strategy.preset.${tier}`)],
    [t("botDetail.strategyCapital"), formatCurrency(investment, "USD", locale)],
    [t("simBot.timeframeLabel"), timeframe],
    ...(hasBounds
      ? [
          [t("botDetail.priceRange"), `${price(lowerPrice)} ~ ${price(upperPrice)}`] as [
            string,
            string,
          ],
        ]
      : []),
    ...shownParams.map(({ key, format }): [string, string] => [
      t(`strategyFrame.param.${key}`),
      formatParam(t, format, frameParamValue(key, params)),
    ]),
  ];
  return (
    <View style={[page.panel, sheet.card]}>
      <Text accessibilityRole="header" style={page.cardTitle}>
        {t("simBot.settingsTitle")}
      </Text>
      <View testID="sim-settings">
        {rows.map(([label, value], at) => (
          <View key={label} style={[sheet.row, at > 0 && sheet.ruled]}>
            <Text style={sheet.label}>{label}</Text>
            <Text style={sheet.value}>{value}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const sheets = themed((c) => ({
  card: { gap: 6, padding: 16 },
  row: { flexDirection: "row", justifyContent: "space-between", gap: 12, paddingVertical: 9 },
  ruled: { borderTopWidth: 1, borderColor: c.rowLine },
  label: { ...text(12, c.textSecondary), flexShrink: 1 },
  value: { ...text(12, c.textPrimary, "600"), ...figures, textAlign: "right" },
}));
