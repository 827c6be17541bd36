/** The device pixels of the thinnest line that still looks as thin as a layout unit. */
export function linePixels(pixelRatio: number): number {
  return Math.max(1, Math.floor(pixelRatio));
}

export function hairline(pixelRatio: number): number {
  return linePixels(pixelRatio) / pixelRatio;
}

/** Where a hairline at a device pixel has its middle, so that it fills whole pixels. */
export function lineMiddle(pixel: number, pixelRatio: number): number {
  return (pixel + (linePixels(pixelRatio) % 2) / 2) / pixelRatio;
}
