import { Line, Svg } from "react-native-svg";
import { SafePath } from "../../charts/SafePath";
import { useColors, usePick } from "../../ui";
import type { PresetReturn } from "./presetReturns";
import { returnBars } from "./returnBars";

const WIDTH = 220;
const HEIGHT = 90;

/** A bar for each market, stretched to the box around it. */
export function ReturnBars({ points }: { points: PresetReturn[] }) {
  const { green, red } = useColors();
  const divider = usePick()("#343b45", "#dfe1e5");
  const { bars, zeroY } = returnBars(points, WIDTH, HEIGHT);
  const pathOf = (shown: typeof bars) =>
    shown.map(({ x, y, width, height }) => `M${x} ${y}h${width}v${height}h${-width}z`).join("");
  return (
    <Svg width="100%" height="100%" viewBox={`0 0 ${WIDTH} ${HEIGHT}`} preserveAspectRatio="none">
      <Line
        x2={WIDTH}
        y1={zeroY}
        y2={zeroY}
        stroke={divider}
        strokeWidth={1}
        vectorEffect="non-scaling-stroke"
      />
      <SafePath
        d={pathOf(bars.filter(({ value }) => value >= 0))}
        fill={green}
        fillOpacity={0.85}
      />
      <SafePath d={pathOf(bars.filter(({ value }) => value < 0))} fill={red} fillOpacity={0.85} />
    </Svg>
  );
}
