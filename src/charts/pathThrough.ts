export interface Point {
  x: number;
  y: number;
}

/** The path text of a line from point to point. */
export function pathThrough(points: readonly Point[]): string {
  if (points.length === 0) return "";
  return `M${points.map(({ x, y }) => `${x.toFixed(2)} ${y.toFixed(2)}`).join("L")}`;
}
