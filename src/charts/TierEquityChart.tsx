import { formatSignedPct } from "../ui/format";
import { makeTickFormatter } from "./makeTickFormatter";
import { SeriesChart } from "./SeriesChart";
import { type CurvePoint, toLineData } from "./series/toLineData";

interface TierEquityChartProps {
  lines: readonly { id: string; color: string; points: readonly CurvePoint[] }[];
  locale: string;
  timeZone?: string;
  height?: number;
  label: string;
  testId?: string;
}

/** The equity of several presets in percent, over a dashed line at 0. */
export function TierEquityChart({
  lines,
  locale,
  timeZone,
  height = 220,
  label,
  testId,
}: TierEquityChartProps) {
  const series = lines.map(({ id, color, points }, index) => ({
    id,
    color,
    data: toLineData(points),
    ...(index === 0 && { priceLine: { price: 0, color: "rgba(148, 163, 184, 0.45)" } }),
  }));
  return (
    <SeriesChart
      series={series}
      height={height}
      priceFormatter={formatSignedPct}
      tickMarkFormatter={makeTickFormatter(locale, timeZone)}
      label={label}
      testID={testId}
    />
  );
}
