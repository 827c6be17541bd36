/*
 * Turns a finished `KlinePicture` into SVG paths. The picture is measured in device pixels, and
 * the outer group scales it down by the pixel ratio to the size of the pane. Order decides what
 * covers what: the grid lies lowest, then the line of the last price, the volumes, the wicks, the
 * bodies and, on top, the averages.
 */
import { StyleSheet } from "react-native";
import { G, type PathProps, Svg } from "react-native-svg";
import type { KlineColors } from "../../ui";
import { linePixels } from "../axis/hairline";
import { SafePath } from "../SafePath";
import type { KlinePicture, Pane } from "./klinePicture";

interface KlineDrawingProps {
  picture: KlinePicture;
  pane: Pane;
  theme: KlineColors;
  /**
   * Leaves the grid alone, without the last price, bars or averages.
   */
  onlyGrid: boolean;
}

/** The bars, their volumes and averages, over the grid: one path each, counted in whole pixels. */
export function KlineDrawing({ picture, pane, theme, onlyGrid }: KlineDrawingProps) {
  // Pairs of paths: the first is drawn in the colour for up, the second in the one for down.
  const { wicks, bodies, volumes } = picture;
  // A stroke is centred on its path, so an odd width would blur over pixel edges. Shifting by
  // `(wick % 2) / 2` prevents that: a wick of 1 at 10 covers 10 to 11 instead of 9.5 to 10.5, and
  // a wick of 2 needs no shift. When `body` is 0, volumes take the width of the wick so that they
  // don't vanish.
  const { wick, body } = picture.widths;
  const { width, height, pixelRatio } = pane;
  const line = linePixels(pixelRatio);
  // Multiplied because the group scales it down again: at a ratio of 3 the dash is 9 device
  // pixels, which ends up as 3 in the layout.
  const dash = 3 * pixelRatio;
  return (
    <Svg width={width} height={height} style={StyleSheet.absoluteFill}>
      <G scale={1 / pixelRatio}>
        <Stroke d={picture.grid} stroke={theme.grid} strokeWidth={line} />
        {!onlyGrid && (
          <>
            <Stroke
              d={picture.lastLine}
              stroke={theme.lastLine}
              strokeWidth={line}
              strokeDasharray={[dash, dash]}
            />
            <G x={(wick % 2) / 2}>
              <Stroke d={volumes[0]} stroke={theme.volUp} strokeWidth={body || wick} />
              <Stroke d={volumes[1]} stroke={theme.volDown} strokeWidth={body || wick} />
              <Stroke d={wicks[0]} stroke={theme.up} strokeWidth={wick} />
              <Stroke d={wicks[1]} stroke={theme.down} strokeWidth={wick} />
              <Stroke d={bodies[0]} stroke={theme.up} strokeWidth={body} />
              <Stroke d={bodies[1]} stroke={theme.down} strokeWidth={body} />
              {picture.averages.map((d, i) => (
                <Stroke
                  key={theme.ma[i]}
                  d={d}
                  stroke={theme.ma[i]}
                  strokeWidth={picture.averageWidth}
                />
              ))}
            </G>
          </>
        )}
      </G>
    </Svg>
  );
}

/**
 * SVG fills a path with black unless told otherwise, which would close the open line of an average
 * into a shape.
 */
function Stroke(props: PathProps) {
  return <SafePath fill="none" {...props} />;
}
