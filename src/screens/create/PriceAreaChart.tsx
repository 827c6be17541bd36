import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { type AvailableRanges, useAvailableRanges } from "../../data/useAvailableRanges";
import { useDataValue } from "../../data/useData";
import { usePriceSeries } from "../../data/usePriceSeries";
import { Btn, ButtonGroup, text, themed, useSheet } from "../../ui";
import { PriceAreaDrawing } from "./PriceAreaDrawing";
import { shownRange } from "./shownRange";

interface PriceAreaChartProps {
  symbol: string;
  height?: number;
}

/** A symbol's price over a range that the user picks, with the live price on it. */
export function PriceAreaChart({ symbol, height = 160 }: PriceAreaChartProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const firstRange = useDataValue((data) => data.getDefaultTimeframe());
  const [chosen, choose] = useState(firstRange);
  const ranges = useAvailableRanges(symbol);
  const range = shownRange(ranges.data, chosen);
  return (
    <View testID="price-area-chart" style={sheet.chart}>
      <ButtonGroup
        kind="tabs"
        columns={5}
        label={t("customBacktest.period")}
        options={ranges.data.map((row) => ({
          id: row.range,
          label: row.range,
          disabled: !row.sufficient,
        }))}
        value={range}
        onChange={choose}
        testPrefix="tf-tab"
      />
      <Body symbol={symbol} range={range} ranges={ranges} height={height} />
    </View>
  );
}

interface BodyProps {
  symbol: string;
  range: ReturnType<typeof shownRange>;
  ranges: AvailableRanges;
  height: number;
}

function Body({ symbol, range, ranges, height }: BodyProps) {
  const t = useTranslations("chart");
  const sheet = useSheet(sheets);
  const series = usePriceSeries(symbol, range);
  const quote = useDataValue((data) => data.getQuote(symbol));

  const notice = (kind: string, message: string, canRetry = true) => (
    <View testID={`price-area-chart-${kind}`} style={[sheet.notice, { height }]}>
      <Text style={sheet.message}>{message}</Text>
      {canRetry && (
        <Btn
          kind="link"
          testID="chart-retry-button"
          label={t("retry")}
          onPress={series.refetch}
          style={sheet.retry}
        />
      )}
    </View>
  );

  if (series.loading) {
    return <View testID="price-area-chart-skeleton" style={[sheet.skeleton, { height }]} />;
  }
  const hasNone = !ranges.loading && !ranges.data.some((row) => row.sufficient);
  if (hasNone || series.status === "unavailable") {
    return notice("unavailable", t("unavailable"), false);
  }
  if (series.status === "insufficient") {
    const { exportedBars } = ranges.data.find((row) => row.range === range) ?? {};
    const count = series.returned ?? exportedBars ?? 0;
    return notice("insufficient", t("insufficientHistory", { count }));
  }
  if (!series.data) return notice("error", t(series.status === "empty" ? "empty" : "loadFailed"));
  return <PriceAreaDrawing series={series.data} quote={quote} height={height} />;
}

const sheets = themed((c) => ({
  chart: { gap: 8 },
  skeleton: { borderRadius: 8, backgroundColor: c.bgElevated },
  notice: { alignItems: "center", justifyContent: "center", gap: 8 },
  message: { ...text(13, c.textSecondary), textAlign: "center" },
  retry: { alignSelf: "center" },
}));
