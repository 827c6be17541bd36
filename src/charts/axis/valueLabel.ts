import { VALUE_LABEL_HEIGHT } from "./axisSizes";
import { linePixels } from "./hairline";

/** Where a value label is drawn on the price axis, in whole device pixels. */
export interface LabelBox {
  top: number;
  height: number;
  width: number;
}

/** Snaps a label around `y` to device pixels, so that its edges stay sharp. */
export function fitLabelBox(y: number, width: number, pixelRatio: number): LabelBox {
  const line = linePixels(pixelRatio);
  const rounded = Math.round(VALUE_LABEL_HEIGHT * pixelRatio);
  const boxHeight = rounded % 2 === line % 2 ? rounded : rounded + 1;
  const middle = Math.round(y * pixelRatio) - Math.floor(pixelRatio / 2);
  return {
    top: Math.floor(middle + line / 2 - boxHeight / 2) / pixelRatio,
    height: boxHeight / pixelRatio,
    width: Math.round(width * pixelRatio) / pixelRatio,
  };
}

/** Black or white, whichever can be read on a colour written "#rrggbb". */
export function contrastForeground(background: string): "#000000" | "#ffffff" {
  if (!/^#[0-9a-f]{6}$/i.test(background)) return "#ffffff";
  const channel = (start: number) => Number.parseInt(background.slice(start, start + 2), 16);
  const brightness = 0.199 * channel(1) + 0.687 * channel(3) + 0.114 * channel(5);
  return brightness > 160 ? "#000000" : "#ffffff";
}
