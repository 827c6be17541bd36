import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import type { BacktestResult } from "../../backtest/run/backtestResult";
import { formatSpread, runSpread, type SpreadUsed } from "../../backtest/run/runFigures";
import { formatBarTime } from "../../market/clock/barTime";
import type { Translate } from "../../messages/catalogs";
import { Figure, Pairs, pageSheets, useSheet } from "../../ui";
import { formatDecimals } from "../../ui/format";
import { settingsUsed } from "./settingsUsed";

/** What a backtest ran with, and where its spread is from. */
export function Settings({ result }: { result: BacktestResult }) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const spread = runSpread(result);
  const basis = spread && basisText(t, locale, spread);
  return (
    <View testID="bt-settings" style={styles.settings}>
      <Text accessibilityRole="header" style={page.partTitle}>
        {t("backtest.settingsTitle")}
      </Text>
      <Pairs gap={12}>
        {settingsUsed(result.params, locale).map(({ labelKey, value }) => (
          <Figure key={labelKey} label={t(labelKey)} value={value} size={13} />
        ))}
        {spread && (
          <View testID="bt-spread">
            <Figure
              label={t("backtest.spreadCharged")}
              value={formatSpread(spread.spread, result.symbol, locale)}
              size={13}
            />
          </View>
        )}
      </Pairs>
      {basis && (
        <Text testID="bt-spread-basis" style={page.note}>
          {basis}
        </Text>
      )}
    </View>
  );
}

function basisText(t: Translate, locale: string, spread: SpreadUsed): string | null {
  if (spread.basis !== "measured") {
    return spread.basis === "typical" ? t("backtest.spreadTypical") : null;
  }
  const date = (utc: number) => formatBarTime(utc, "utc", locale, { dateOnly: true }).text;
  return t("backtest.spreadMeasured", {
    quotes: formatDecimals(spread.quotes, locale, 0),
    from: date(spread.fromUtc),
    to: date(spread.toUtc),
  });
}

const styles = StyleSheet.create({ settings: { gap: 12 } });
