import { StyleSheet, Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { BacktestCurveChart } from "../../charts/BacktestCurveChart";
import { chartTimeZone } from "../../market/clock/barTime";
import { pageSheets, useSheet } from "../../ui";
import type { BacktestResult } from "./backtestResult";

interface RunCurvesProps {
  result: BacktestResult;
  drawdownHeight: number;
  /** Begins the charts' identifiers. */
  idPrefix: string;
}

/** A backtest's equity over time, and how far it was below its peak. */
export function RunCurves({ result, drawdownHeight, idPrefix }: RunCurvesProps) {
  const t = useTranslations("backtest");
  const page = useSheet(pageSheets);
  const { equity, drawdown, clock } = result;
  const axes = { locale: useLocale(), timeZone: chartTimeZone(clock) };
  return (
    <View style={styles.curves}>
      <Text style={page.partTitle}>{t("equityTitle")}</Text>
      <BacktestCurveChart
        {...axes}
        testId={`${idPrefix}-equity-chart`}
        points={equity}
        kind="line"
        color="#10B981"
      />
      <Text style={page.partTitle}>{t("drawdownTitle")}</Text>
      <BacktestCurveChart
        {...axes}
        testId={`${idPrefix}-drawdown-chart`}
        points={drawdown}
        kind="area"
        color="#EF4444"
        height={drawdownHeight}
      />
      <Text style={page.smallPrint}>
        {t(clock === "broker" ? "axisServerTime" : "axisLocalTime")}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ curves: { gap: 8 } });
