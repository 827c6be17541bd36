export interface RendererOptions {
  borderSize: number;
  tickLength: number;
  fontSize: number;
  paddingTop: number;
  paddingBottom: number;
  paddingInner: number;
  paddingOuter: number;
}

/** The spaces around the texts of both axes. */
export function rendererOptions(fontSize: number): RendererOptions {
  return {
    borderSize: 1,
    tickLength: 5,
    fontSize,
    paddingTop: (fontSize * 5) / 24,
    paddingBottom: (fontSize * 5) / 24,
    paddingInner: (fontSize * 5) / 12,
    paddingOuter: (fontSize * 5) / 12,
  };
}

const TEXT_WIDTH_UNTIL_MEASURED = 34;

export function priceAxisWidth(textWidth: number, fontSize: number): number {
  const { borderSize, tickLength, paddingInner, paddingOuter } = rendererOptions(fontSize);
  const around = borderSize + tickLength + paddingInner + paddingOuter + 5;
  return even(around + (textWidth || TEXT_WIDTH_UNTIL_MEASURED));
}

export function timeAxisHeight(fontSize: number): number {
  return even(6 + (fontSize * 11) / 6);
}

/** The middle of a time label, from the top of the time axis. */
export function timeLabelMiddle(fontSize: number): number {
  return 6 + (fontSize * 3) / 4;
}

/** A value label is a box of this size around its text. */
export function valueLabelWidth(textWidth: number, fontSize: number): number {
  const { borderSize, tickLength, paddingInner, paddingOuter } = rendererOptions(fontSize);
  return borderSize + tickLength + paddingInner + paddingOuter + Math.ceil(textWidth);
}

export function valueLabelHeight(fontSize: number): number {
  const { paddingTop, paddingBottom } = rendererOptions(fontSize);
  return paddingTop + fontSize + paddingBottom;
}

/** The next even whole number, so that the middle lies on a whole one. */
function even(size: number): number {
  return 2 * Math.ceil(Math.ceil(size) / 2);
}
