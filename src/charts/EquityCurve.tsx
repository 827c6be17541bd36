import type { StyleProp, ViewStyle } from "react-native";
import { View } from "react-native";
import { Line, Path, Svg } from "react-native-svg";
import { useTokens } from "../ui";
import { asImage } from "./asImage";
import { CURVE_WIDTH, equityCurve } from "./series/equityCurve";
import type { CurvePoint } from "./series/toLineData";

interface EquityCurveProps {
  /** Returns in percent. */
  points: readonly CurvePoint[];
  height?: number;
  label?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** A small curve of returns over a dashed line at 0, in the colour of the last one. */
export function EquityCurve({
  points,
  height = 120,
  label,
  testID = "sim-equity-curve",
  style,
}: EquityCurveProps) {
  const { borderSubtle, gain, loss } = useTokens();
  if (points.length < 2) return null;
  const { path, zeroY, last } = equityCurve(points, height);
  const unscaled = { fill: "none", vectorEffect: "non-scaling-stroke" } as const;
  return (
    <View testID={testID} {...asImage(label)} style={[{ height }, style]}>
      <Svg
        width="100%"
        height="100%"
        viewBox={`0 0 ${CURVE_WIDTH} ${height}`}
        preserveAspectRatio="none"
      >
        <Line
          {...unscaled}
          x2={CURVE_WIDTH}
          y1={zeroY}
          y2={zeroY}
          stroke={borderSubtle}
          strokeDasharray={[4, 4]}
        />
        <Path
          {...unscaled}
          d={path}
          stroke={last < 0 ? loss : gain}
          strokeWidth={2}
          strokeLinejoin="round"
        />
      </Svg>
    </View>
  );
}
