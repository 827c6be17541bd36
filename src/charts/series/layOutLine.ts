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
  const first = points[0];
  const last = points.at(-1);
  if (!first || !last) return undefined;
  const half = points.length === 1 ? barSpacing / 2 : 0;
  const start = { ...first, x: first.x - half };
  const end = { ...last, x: last.x + half };
  const line = pathThrough([start, ...points.slice(1, -1), end]);
  const path: ChartPath = { id, color, line };
  if (area) {
    path.fill = { path: `${line}L${end.x.toFixed(2)} 0L${start.x.toFixed(2)} 0Z`, ...area };
  }
  if (priceLine) {
    const pixel = Math.round(priceToCoordinate(priceLine.price) * pixelRatio);
    const isInView = pixel >= 0 && pixel <= height * pixelRatio;
    if (isInView) path.priceLine = { y: lineMiddle(pixel, pixelRatio), color: priceLine.color };
  }
  return path;
}
