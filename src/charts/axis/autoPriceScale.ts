import { tickSpan } from "./tickSpan";

/** Kept free above the highest and below the lowest value, in parts of the pane's height. */
export interface PriceMargins {
  top: number;
  bottom: number;
}

export interface PriceAxisMark {
  coord: number;
  /** The value that the mark stands for. */
  logical: number;
}

export interface PriceScaleLayout {
  height: number;
  priceToCoordinate(price: number): number;
  coordinateToPrice(coordinate: number): number;
  /** From the highest value down. */
  marks: PriceAxisMark[];
}

/** Fits the values between two bounds into the pane's height, with marks at round values. */
export function autoPriceScale(
  lowest: number,
  highest: number,
  height: number,
  margins: PriceMargins,
  fontSize: number,
): PriceScaleLayout {
  const widening = lowest === highest ? 0.05 : 0;
  const low = lowest - widening;
  const range = highest + widening - low;
  const bottom = height - 1 - margins.bottom * height;
  const innerHeight = bottom - margins.top * height;

  const priceToCoordinate = (price: number) => bottom - (innerHeight * (price - low)) / range;
  const coordinateToPrice = (coordinate: number) =>
    low + (range * (bottom - coordinate)) / innerHeight;

  const marks: PriceAxisMark[] = [];
  const ends = [coordinateToPrice(0), coordinateToPrice(height - 1)];
  const highEnd = Math.max(...ends);
  const lowEnd = Math.min(...ends);
  if (height > 0 && highEnd > lowEnd) {
    const distance = Math.ceil(fontSize * 2.5);
    const smallest = ((highEnd - lowEnd) * distance) / height;
    const span = tickSpan(highEnd, lowEnd, smallest);
    for (let step = Math.floor(highEnd / span); step * span > lowEnd; step--) {
      const coord = priceToCoordinate(step * span);
      const above = marks.at(-1);
      const hasRoom = !above || Math.abs(coord - above.coord) >= distance;
      if (hasRoom && coord >= 0 && coord <= height - 1) marks.push({ coord, logical: step * span });
    }
  }
  return { height, priceToCoordinate, coordinateToPrice, marks };
}
