import type { Candle, PriceBar } from "../../market/bars/candle";

/** How wide bars are drawn, in whole pixels. */
export interface BarWidths {
  /** The line from the highest to the lowest price. */
  wick: number;
  /** From open to close; 0 where there is no room beside the line. */
  body: number;
}

/** How wide the line of an average is drawn: slimmer where it would hide the bars. */
export function averageWidth(slot: number, pixelRatio: number): number {
  return Math.min(1.25 * pixelRatio, 0.7 * pixelRatio + 0.1 * slot);
}

/** Bodies fill most of their room and keep their line in the middle. */
export function barWidths(slot: number, pixelRatio: number): BarWidths {
  const room = Math.floor(slot * 0.72);
  if (room < 3) return { wick: Math.ceil(slot * 0.6), body: 0 };
  const wick = Math.max(1, Math.min(Math.floor(pixelRatio), Math.floor(room / 4)));
  return { wick, body: room - ((room - wick) % 2) };
}

/** Paths of vertical strokes, for bars that rose and bars that fell. */
export type Strokes = [rising: string, falling: string];

interface BarPlacing {
  /** The bars from `from` up to `to` are drawn. */
  from: number;
  to: number;
  /** The middle of a bar. Places are written into the paths as they are given. */
  xOf(index: number): number;
  yOf(price: number): number;
}

export interface BarShapes {
  wicks: Strokes;
  bodies: Strokes;
}

/** A body is at least `leastBody` high; 0 draws bars without one. */
export function barShapes(
  bars: readonly PriceBar[],
  { from, to, xOf, yOf }: BarPlacing,
  leastBody: number,
): BarShapes {
  const shapes: BarShapes = { wicks: ["", ""], bodies: ["", ""] };
  for (let i = from; i < to; i++) {
    const bar = bars[i];
    if (!bar) break;
    const start = `M${xOf(i)} `;
    const isRising = bar.close >= bar.open;
    const side = isRising ? 0 : 1;
    const top = yOf(isRising ? bar.close : bar.open);
    const end = Math.max(yOf(isRising ? bar.open : bar.close), top + leastBody);
    const high = Math.min(yOf(bar.high), top);
    const low = Math.max(yOf(bar.low), end, high + 1);
    shapes.wicks[side] += `${start}${high}V${low}`;
    if (leastBody > 0) shapes.bodies[side] += `${start}${top}V${end}`;
  }
  return shapes;
}

/** Columns on `bottom`, in the colours of their bars. */
export function volumeShapes(
  bars: readonly Candle[],
  { from, to, xOf }: Pick<BarPlacing, "from" | "to" | "xOf">,
  bottom: number,
  heightOf: (volume: number) => number,
): Strokes {
  const columns: Strokes = ["", ""];
  for (let i = from; i < to; i++) {
    const bar = bars[i];
    if (!bar) break;
    columns[bar.close >= bar.open ? 0 : 1] +=
      `M${xOf(i)} ${bottom}V${bottom - heightOf(bar.volume)}`;
  }
  return columns;
}

/** The path through the values from `from` up to `to`. */
export function linePath(
  values: readonly (number | null)[],
  { from, to, xOf, yOf }: BarPlacing,
): string {
  let path = "";
  for (let i = from; i < to; i++) {
    const value = values[i];
    if (value !== null && value !== undefined) {
      path += `${path ? "L" : "M"}${xOf(i)} ${yOf(value)}`;
    }
  }
  return path;
}
