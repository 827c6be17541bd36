import type { Candle } from "../../market/candle";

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
export interface BarShapes {
  wicks: [rising: string, falling: string];
  bodies: [rising: string, falling: string];
  volumes: [rising: string, falling: string];
}

interface BarPlacing {
  from: number;
  to: number;
  /** The middle of a bar, in whole pixels. */
  xOf(index: number): number;
  yOf(price: number): number;
  volumeHeight(volume: number): number;
  bottom: number;
  /** A body is at least this high; 0 where bars are drawn without one. */
  leastBody: number;
}

export function barShapes(bars: readonly Candle[], placing: BarPlacing): BarShapes {
  const { from, to, xOf, yOf, volumeHeight, bottom, leastBody } = placing;
  const shapes: BarShapes = { wicks: ["", ""], bodies: ["", ""], volumes: ["", ""] };
  for (let i = from; i < to; i++) {
    const bar = bars[i];
    if (!bar) break;
    const start = `M${xOf(i)} `;
    const isRising = bar.close >= bar.open;
    const side = isRising ? 0 : 1;
    const top = Math.round(yOf(isRising ? bar.close : bar.open));
    const end = Math.max(Math.round(yOf(isRising ? bar.open : bar.close)), top + leastBody);
    const high = Math.min(Math.round(yOf(bar.high)), top);
    const low = Math.max(Math.round(yOf(bar.low)), end, high + 1);
    shapes.wicks[side] += `${start}${high}V${low}`;
    if (leastBody > 0) shapes.bodies[side] += `${start}${top}V${end}`;
    shapes.volumes[side] += `${start}${bottom}V${bottom - Math.ceil(volumeHeight(bar.volume))}`;
  }
  return shapes;
}

/** The path through the values from `from` up to `to`. */
export function linePath(
  values: readonly (number | null)[],
  { from, to, xOf, yOf }: Pick<BarPlacing, "from" | "to" | "xOf" | "yOf">,
): string {
  let path = "";
  for (let i = from; i < to; i++) {
    const value = values[i];
    if (value !== null && value !== undefined) {
      path += `${path ? "L" : "M"}${xOf(i)} ${Math.round(yOf(value))}`;
    }
  }
  return path;
}
