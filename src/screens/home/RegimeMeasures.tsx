import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import type { RegimeReading } from "../../market/regimeReadings";
import { regimeTexts } from "../../market/regimeTexts";
import { text, themed, useSheet } from "../../ui";
import { toneOf } from "./tones";
import { ValueRow } from "./ValueRow";

/** What a regime reading goes by; dashes while it is awaited. */
export function RegimeMeasures({ reading }: { reading: RegimeReading | null }) {
  const t = useTranslations();
  const locale = useLocale();
  const sheet = useSheet(sheets);
  const { metrics, best, fit } = reading ?? {};
  const { netMove, efficiency, volatilityRank, breakout, basis } = regimeTexts(reading, t, locale);
  const bestFit =
    best && fit
      ? t("overview.regime.fitValue", { engine: t(`strategy.${best}.name`), score: fit[best] })
      : "—";
  return (
    <>
      <ValueRow {...netMove} tone={toneOf(metrics?.netMovePct)} />
      <ValueRow {...efficiency} />
      <ValueRow {...volatilityRank} />
      <ValueRow label={t("overview.regime.bestFit")} value={bestFit} testID="hv2-insights-best" />
      {breakout && <Text style={sheet.note}>{breakout}</Text>}
      <Text style={sheet.note}>{basis ?? t("markets.regimeLoading")}</Text>
    </>
  );
}

const sheets = themed((c) => ({
  /** Two lines from the start. */
  note: { ...text(10, c.textSecondary), minHeight: 32, lineHeight: 16 },
}));
