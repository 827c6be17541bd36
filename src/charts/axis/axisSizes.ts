/** Of every text in a chart. */
export const FONT_SIZE = 12;
export const LINE_HEIGHT = 14;

export const TIME_AXIS_HEIGHT = 28;

/** The room that time labels take, with the gap between them. */
export const TIME_LABEL_SPACE = 80;

/** The least distance between the marks of the price axis. */
export const PRICE_MARK_DISTANCE = 30;

/** The latest value of a line stands in a box on the price axis. */
export const VALUE_LABEL_HEIGHT = 17;

const TEXT_WIDTH_UNTIL_MEASURED = 34;

/** An even whole number, for the widest text on the axis. */
export function priceAxisWidth(textWidth: number): number {
  return 2 * Math.ceil((21 + (textWidth || TEXT_WIDTH_UNTIL_MEASURED)) / 2);
}
