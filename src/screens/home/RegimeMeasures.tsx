import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import type { RegimeReading } from "../../market/regimeReadings";
import { regimeTexts } from "../../market/regimeTexts";
import { LabelValue, text, themed, toneStyle, useColors, useSheet } from "../../ui";
import { toneOf } from "./tones";

/** What a regime reading goes by; dashes while it is awaited. */
export function RegimeMeasures({ reading }: { reading: RegimeReading | null }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const colors = useColors();
  const { netMove, efficiency, volatilityRank, breakout, basis } = regimeTexts(
    reading,
    t,
    useLocale(),
  );
  const { metrics, best, fit } = reading ?? {};
  return (
    <>
      <LabelValue
        label={netMove.label}
        value={<Text style={toneStyle(colors, toneOf(metrics?.netMovePct))}>{netMove.value}</Text>}
      />
      <LabelValue {...efficiency} />
      <LabelValue {...volatilityRank} />
      <LabelValue
        label={t("overview.regime.bestFit")}
        value={
          <Text testID="hv2-insights-best">
            {best && fit
              ? t("overview.regime.fitValue", {
                  engine: t(`strategy.${best}.name`),
                  score: fit[best],
                })
              : "—"}
          </Text>
        }
      />
      {breakout && <Text style={sheet.note}>{breakout}</Text>}
      <Text style={sheet.note}>{basis ?? t("markets.regimeLoading")}</Text>
    </>
  );
}

const sheets = themed((c) => ({
  /** Two lines from the start. */
  note: { ...text(10, c.textSecondary), minHeight: 32, lineHeight: 16 },
}));
