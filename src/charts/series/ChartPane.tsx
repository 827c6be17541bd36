import { Fragment, useId } from "react";
import { Defs, G, Line, LinearGradient, Stop, Svg } from "react-native-svg";
import { usePick } from "../../ui";
import { SafePath } from "../SafePath";
import type { ChartModel } from "./chartModel";

/** The plot: its grid in one path, two or three more for each line. */
export function ChartPane({ model, hairline }: { model: ChartModel; hairline: number }) {
  const { paneWidth, paneHeight, vertLines, horzLines, paths } = model;
  const pick = usePick();
  // A browser shares the ids of all drawings on its page.
  const gradient = `${useId()}-area-`;
  const grid = [
    ...vertLines.map((x) => `M${x} 0h${hairline}v${paneHeight}h${-hairline}Z`),
    ...horzLines.map((y) => `M0 ${y}h${paneWidth}v${hairline}h${-paneWidth}Z`),
  ].join("");
  return (
    <Svg width={paneWidth} height={paneHeight} pointerEvents="none">
      <SafePath d={grid} fill={pick("rgba(255, 255, 255, 0.04)", "rgba(0, 0, 0, 0.04)")} />
      {/* Under the lines, so that it hides none. */}
      <G x={10} y={paneHeight - 29}>
        <SafePath d={MARK_BACK} fill={pick("#131722", "#ffffff")} />
        <SafePath d={MARK_FRONT} fillRule="evenodd" fill={pick("#D1D4DC", "#131722")} />
      </G>
      {paths.map(({ id, color, line, fill, priceLine }) => (
        <Fragment key={id}>
          {fill && (
            <>
              <Defs>
                <LinearGradient
                  id={gradient + id}
                  gradientUnits="userSpaceOnUse"
                  x1={0}
                  y1={0}
                  x2={0}
                  y2={paneHeight}
                >
                  <Stop offset={0} stopColor={fill.color} stopOpacity={fill.topOpacity} />
                  <Stop offset={1} stopColor={fill.color} stopOpacity={fill.bottomOpacity} />
                </LinearGradient>
              </Defs>
              <SafePath d={fill.path} fill={`url(#${gradient}${id})`} />
            </>
          )}
          <SafePath d={line} fill="none" stroke={color} strokeWidth={2} strokeLinejoin="round" />
          {priceLine && (
            <Line
              x1={0}
              x2={paneWidth}
              y1={priceLine.y}
              y2={priceLine.y}
              stroke={priceLine.color}
              strokeWidth={hairline}
              strokeDasharray={[hairline * 2, hairline * 2]}
            />
          )}
        </Fragment>
      ))}
    </Svg>
  );
}

/** The brand's ring around a diamond with "HQ" beside it, and a rim around both, in a box of 35 by 19. */
const MARK_FRONT = [
  "M9.5 1.5 16.5 5.5V13.5L9.5 17.5 2.5 13.5V5.5ZM9.5 3.3 4 6.4V12.6L9.5 15.7 15 12.6V6.4Z",
  "M9.5 6.5 12.5 9.5 9.5 12.5 6.5 9.5Z",
  "M19 6H20.6V8.7H23.4V6H25V13H23.4V10.2H20.6V13H19Z",
  "M27.8 6H31.2L32.5 7.3V11.7L31.2 13H27.8L26.5 11.7V7.3ZM28.1 7.5V11.5H29.4L28.6 10.7 29.6 9.7 30.9 11V7.5ZM31.2 13 32.5 11.7 33.8 13 32.5 14.3Z",
].join("");
const MARK_BACK = "M9.5 0 18 4.7H35V15.5H15.5L9.5 19 1 14.3V4.7Z";
