import { StyleSheet } from "react-native";
import { G, Path, Svg } from "react-native-svg";
import type { KlineColors } from "../../ui/klineTheme";
import { type KlinePicture, lineWidth, type Pane } from "./klinePicture";

interface KlineDrawingProps {
  picture: KlinePicture;
  pane: Pane;
  theme: KlineColors;
}

/** The bars, their volumes and averages, over the grid: one path each, counted in whole pixels. */
export function KlineDrawing({ picture, pane, theme }: KlineDrawingProps) {
  const { shapes, widths, averages, averageWidth, grid, lastLine } = picture;
  const { width, height, pixelRatio } = pane;
  const thin = lineWidth(pixelRatio);
  const barWidth = widths.body || widths.wick;
  const strokes = [
    { d: shapes.volumes[0], color: theme.volUp, width: barWidth },
    { d: shapes.volumes[1], color: theme.volDown, width: barWidth },
    { d: shapes.wicks[0], color: theme.up, width: widths.wick },
    { d: shapes.wicks[1], color: theme.down, width: widths.wick },
    ...(widths.body
      ? [
          { d: shapes.bodies[0], color: theme.up, width: widths.body },
          { d: shapes.bodies[1], color: theme.down, width: widths.body },
        ]
      : []),
    ...averages.map((d, i) => ({ d, color: theme.ma[i] ?? theme.cross, width: averageWidth })),
  ];
  return (
    <Svg width={width} height={height} style={StyleSheet.absoluteFill} pointerEvents="none">
      <G scale={1 / pixelRatio}>
        <Path d={grid} fill="none" stroke={theme.grid} strokeWidth={thin} />
        <Path
          d={lastLine}
          fill="none"
          stroke={theme.lastLine}
          strokeWidth={thin}
          strokeDasharray={[3 * pixelRatio, 3 * pixelRatio]}
        />
        <G x={(widths.wick % 2) / 2}>
          {strokes.map((stroke, i) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: each stroke has its fixed place
            <Path
              key={i}
              d={stroke.d}
              fill="none"
              stroke={stroke.color}
              strokeWidth={stroke.width}
            />
          ))}
        </G>
      </G>
    </Svg>
  );
}
