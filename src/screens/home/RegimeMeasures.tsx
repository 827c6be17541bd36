import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { REGIME_BARS } from "../../market/regime/regime";
import type { RegimeReading } from "../../market/regime/regimeReadings";
import { regimeTexts } from "../../market/regime/regimeTexts";
import { LabelValue, RoomFor, useColors, useSheet } from "../../ui";
import { formatOrDash } from "../../ui/format";
import { changeColor } from "./changeColor";
import { homeSheets } from "./homeSheets";

/** What a regime reading goes by; dashes while it is awaited. */
export function RegimeMeasures({ reading }: { reading: RegimeReading | null }) {
  const t = useTranslations();
  const locale = useLocale();
  const home = useSheet(homeSheets);
  const colors = useColors();
  const { metrics, best, fit } = reading ?? {};
  const { netMove, efficiency, volatilityRank, breakout, basis } = regimeTexts(reading, t, locale);
  const bestFit =
    best && fit
      ? t("overview.regime.fitValue", {
          engine: t(`strategy.${best}.name`),
          score: formatOrDash(fit[best]),
        })
      : "—";
  return (
    <>
      <LabelValue {...netMove} tone={changeColor(colors, metrics?.netMovePct)} />
      <LabelValue {...efficiency} />
      <LabelValue {...volatilityRank} />
      <LabelValue label={t("overview.regime.bestFit")} value={bestFit} testID="hv2-insights-best" />
      {breakout && <Text style={home.smallPrint}>{breakout}</Text>}
      <RoomFor
        others={
          <Text style={home.smallPrint}>
            {t("markets.measuredNote", { bars: REGIME_BARS, time: "00:00" })}
          </Text>
        }
      >
        <Text style={home.smallPrint}>{basis ?? t("markets.regimeLoading")}</Text>
      </RoomFor>
    </>
  );
}
