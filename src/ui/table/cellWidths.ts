/** The laid-out width of each cell's content, by the cell's address. */
export type CellWidths = ReadonlyMap<string, number>;

export const cellAddress = (row: string, column: number) => `${row}|${column}`;

/**
 * Takes newly laid-out widths in; the same record when none moved enough to be seen. A phone rounds
 * both edges of a cell to its pixels, so one that only moved may seem a pixel narrower: taking that
 * in would move it back, and so on for ever.
 */
export function withLaidOut(widths: CellWidths, laidOut: CellWidths): CellWidths {
  const moved = [...laidOut].filter(([cell, width]) => {
    const growth = width - (widths.get(cell) ?? 0);
    return !widths.has(cell) || growth >= 0.05 || growth < -1;
  });
  return moved.length > 0 ? new Map([...widths, ...moved]) : widths;
}

interface Row {
  key: string;
  cells: readonly { align?: string }[];
}

/**
 * Each column as wide as its widest content and its padding; null until all content is laid out.
 * Stretched content doesn't count: it follows its column.
 */
export function columnWidths(
  widths: CellWidths,
  rows: readonly Row[],
  paddings: readonly { paddingLeft: number; paddingRight: number }[],
): number[] | null {
  const columns = paddings.map(() => 0);
  for (const { key, cells } of rows) {
    for (const [column, widest] of columns.entries()) {
      const width = widths.get(cellAddress(key, column));
      if (width !== undefined) columns[column] = Math.max(widest, width);
      else if (cells[column] && cells[column].align !== "stretch") return null;
    }
  }
  return paddings.map(
    ({ paddingLeft, paddingRight }, column) => paddingLeft + (columns[column] ?? 0) + paddingRight,
  );
}

/** Widens the columns in proportion until they fill the space; wider ones stay as they are. */
export function fillSpace(columns: readonly number[], space: number): readonly number[] {
  const natural = total(columns);
  if (natural === 0 || natural >= space) return columns;
  return columns.map((width) => (width * space) / natural);
}

export function total(columns: readonly number[]): number {
  return columns.reduce((sum, width) => sum + width, 0);
}

/** What the other columns need between the pinned ones to be read as they scroll by. */
const MIN_ROOM = 48;

/**
 * How much of the table has to be scrolled until each pinned column is reached. Where the others
 * would have no room, only the first one counts as pinned.
 */
export function hiddenBefore(
  columns: readonly number[],
  pinned: readonly number[],
  space: number,
): readonly number[] {
  const room = space - total(pinned.map((column) => columns[column] ?? 0));
  const held = room < MIN_ROOM ? pinned.slice(0, 1) : pinned;
  return held.map((column) => {
    // In whole units, or a hair of what lies beyond would show at the edge.
    return Math.max(0, Math.floor(total(columns.slice(0, column + 1)) - space));
  });
}
