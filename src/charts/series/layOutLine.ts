import type { PriceScaleLayout } from "../axis/autoPriceScale";
import { lineMiddle } from "../axis/hairline";
import { type Point, pathThrough } from "../pathThrough";
import type { ChartPath, ChartSeries } from "./chartModel";

/** The paths of a series through its points; a single point becomes a stroke of one bar. */
export function layOutLine(
  { id, color, area, priceLine }: ChartSeries,
  points: readonly Point[],
  barSpacing: number,
  { height, priceToCoordinate }: PriceScaleLayout,
  pixelRatio: number,
): ChartPath | undefined {
  const [first] = points;
  const last = points.at(-1);
  if (!first || !last) return undefined;
  const bar = [
    { ...first, x: first.x - barSpacing / 2 },
    { ...first, x: first.x + barSpacing / 2 },
  ];
  const line = pathThrough(points.length > 1 ? points : bar);
  const path: ChartPath = { id, color, line };
  if (area) {
    path.fill = { path: `${line}L${last.x.toFixed(2)} 0L${first.x.toFixed(2)} 0Z`, ...area };
  }
  if (priceLine) {
    const pixel = Math.round(priceToCoordinate(priceLine.price) * pixelRatio);
    const isInView = pixel >= 0 && pixel <= height * pixelRatio;
    if (isInView) path.priceLine = { y: lineMiddle(pixel, pixelRatio), color: priceLine.color };
  }
  return path;
}
