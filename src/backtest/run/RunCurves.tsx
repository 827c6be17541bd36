import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { BacktestCurveChart } from "../../charts/BacktestCurveChart";
import { text, themed, useSheet } from "../../ui";
import type { BacktestResult } from "../backtestResult";
import { chartTimeZone } from "../barTime";

interface RunCurvesProps {
  result: BacktestResult;
  drawdownHeight: number;
  /** Begins the charts' identifiers. */
  idPrefix: string;
}

/** A backtest's equity over time, and how far it was below its peak. */
export function RunCurves({ result, drawdownHeight, idPrefix }: RunCurvesProps) {
  const t = useTranslations("backtest");
  const sheet = useSheet(sheets);
  const { equity, drawdown, clock } = result;
  const axes = { locale: useLocale(), timeZone: chartTimeZone(clock) };
  return (
    <View style={sheet.curves}>
      <Text style={sheet.title}>{t("equityTitle")}</Text>
      <BacktestCurveChart
        {...axes}
        testId={`${idPrefix}-equity-chart`}
        points={equity}
        kind="line"
        color="#10B981"
      />
      <Text style={sheet.title}>{t("drawdownTitle")}</Text>
      <BacktestCurveChart
        {...axes}
        testId={`${idPrefix}-drawdown-chart`}
        points={drawdown}
        kind="area"
        color="#EF4444"
        height={drawdownHeight}
      />
      <Text style={sheet.note}>{t(clock === "broker" ? "axisServerTime" : "axisLocalTime")}</Text>
    </View>
  );
}

const sheets = themed((c) => ({
  curves: { gap: 8 },
  title: text(12, c.textSecondary, "600"),
  note: text(11, c.textSecondary),
}));
