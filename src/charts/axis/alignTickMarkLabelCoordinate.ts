/** Moves the middle of a time label so far that the label lies inside the pane. */
export function alignTickMarkLabelCoordinate(x: number, width: number, paneWidth: number): number {
  const left = Math.floor(x - width / 2) + 0.5;
  if (left < 0) return x - left;
  return x - Math.max(0, left + width - paneWidth);
}
