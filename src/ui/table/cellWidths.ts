/** The laid-out width of each cell's content, by the cell's address. */
export type CellWidths = ReadonlyMap<string, number>;

export const cellAddress = (row: string, column: number) => `${row}|${column}`;

/** Takes newly laid-out widths in; the same record when none moved enough to be seen. */
export function withLaidOut(widths: CellWidths, laidOut: CellWidths): CellWidths {
  const moved = [...laidOut].filter(([cell, width]) => {
    const known = widths.get(cell);
    return known === undefined || Math.abs(width - known) >= 0.05;
  });
  return moved.length > 0 ? new Map([...widths, ...moved]) : widths;
}

/** Each column as wide as its widest content plus `padding`; 0 while none of it is laid out. */
export function columnWidths(
  widths: CellWidths,
  rows: readonly string[],
  columnCount: number,
  padding: number,
): number[] {
  return Array.from({ length: columnCount }, (_, column) =>
    rows.reduce((widest, row) => {
      const width = widths.get(cellAddress(row, column));
      return width === undefined ? widest : Math.max(widest, width + padding);
    }, 0),
  );
}

/** Widens the columns in proportion until they fill the space; wider ones stay as they are. */
export function fillSpace(columns: readonly number[], space: number): readonly number[] {
  const total = columns.reduce((sum, width) => sum + width, 0);
  return total > 0 && total < space ? columns.map((width) => (width * space) / total) : columns;
}
