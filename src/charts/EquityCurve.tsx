import { Line } from "react-native-svg";
import { returnTone, useTokens } from "../ui";
import { Picture, STEADY_LINE } from "./Picture";
import { SafePath } from "./SafePath";
import { CURVE_WIDTH, equityCurve } from "./series/equityCurve";
import type { CurvePoint } from "./series/toLineData";

interface EquityCurveProps {
  /** Returns in percent, spaced by their times; places in the list as times space them evenly. */
  points: readonly CurvePoint[];
  /** Times at which something happened that may have changed the curve's course. */
  marks?: readonly number[];
  height?: number;
  label?: string;
  testID?: string;
}

/** A small curve of returns over a dashed line at 0, in the colour of the last one. */
export function EquityCurve({
  points,
  marks = [],
  height = 120,
  label,
  testID = "sim-equity-curve",
}: EquityCurveProps) {
  const tokens = useTokens();
  const { textMuted, brandPrimary } = tokens;
  if (points.length < 2) return null;
  const { path, zeroY, last, xOf } = equityCurve(points, height);
  return (
    <Picture width={CURVE_WIDTH} height={height} label={label} testID={testID}>
      <Line
        {...STEADY_LINE}
        x2={CURVE_WIDTH}
        y1={zeroY}
        y2={zeroY}
        stroke={textMuted}
        strokeDasharray={[4, 4]}
      />
      {marks.length > 0 && (
        <SafePath
          {...STEADY_LINE}
          d={marks.map((time) => `M${xOf(time).toFixed(1)} 0V${height}`).join("")}
          stroke={brandPrimary}
          strokeDasharray={[3, 3]}
          opacity={0.6}
        />
      )}
      <SafePath
        {...STEADY_LINE}
        d={path}
        stroke={tokens[returnTone(last)]}
        strokeWidth={2}
        strokeLinejoin="round"
      />
    </Picture>
  );
}
