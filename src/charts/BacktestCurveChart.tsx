import { makeTickFormatter } from "./makeTickFormatter";
import { SeriesChart } from "./SeriesChart";
import { buildCurveModel } from "./series/buildCurveModel";
import type { CurvePoint } from "./series/toLineData";

interface BacktestCurveChartProps {
  /** In percent. */
  points: readonly CurvePoint[];
  /** "area" shades the space above the curve in red, as for a drawdown. */
  kind: "line" | "area";
  color: string;
  locale: string;
  timeZone?: string;
  height?: number;
  testId?: string;
}

const RED_AREA = { color: "#ef4444", topOpacity: 0.05, bottomOpacity: 0.28 };

export function BacktestCurveChart({
  points,
  kind,
  color,
  locale,
  timeZone,
  height = 180,
  testId,
}: BacktestCurveChartProps) {
  const data = points.map(([time, value]) => ({ time, value }));
  return (
    <SeriesChart
      series={[{ id: kind, color, data, ...(kind === "area" && { area: RED_AREA }) }]}
      height={height}
      priceFormatter={(value) => `${value.toFixed(2)}%`}
      tickMarkFormatter={makeTickFormatter(locale, timeZone)}
      testID={testId}
      build={buildCurveModel}
    />
  );
}
