import type { PriceScaleLayout } from "./autoPriceScale";

/** The text that is measured in place of a number, so that all of its shape share one width. */
export function measuredText(text: string): string {
  return text.replace(/[2-9]/g, "0");
}

/** Two texts as long as any that the price axis can show. */
export function widthProbes(
  { height, coordinateToPrice }: PriceScaleLayout,
  format: (price: number) => string,
): [string, string] {
  const ends = [coordinateToPrice(1), coordinateToPrice(height - 2)];
  return [
    format(Math.floor(Math.min(...ends)) + 0.11111111111111),
    format(Math.ceil(Math.max(...ends)) - 0.11111111111111),
  ];
}
