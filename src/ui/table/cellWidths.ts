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

export interface MeasuredRow {
  key: string;
  cells: readonly { align?: string }[];
}

/** What a column's cells keep free at their sides. */
export interface CellPadding {
  paddingLeft: number;
  paddingRight: number;
}

/**
 * Each column as wide as its widest content and its padding; null until all content is laid out.
 * Stretched content doesn't count: it follows its column.
 */
export function columnWidths(
  widths: CellWidths,
  rows: readonly MeasuredRow[],
  paddings: readonly CellPadding[],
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

/** Columns as wide as they have been so far, so that none moves while its rows come and go. */
export function widest(known: readonly number[] | null, columns: readonly number[]): number[] {
  return columns.map((width, column) => Math.max(width, known?.[column] ?? 0));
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

/** Kept free at the edge that a table disappears under, beside the columns' own room. */
export const EDGE_ROOM = 6;

export interface FittedColumns {
  widths: readonly number[];
  /** The pinned columns that stay in sight while the others scroll sideways beneath them. */
  held: readonly number[];
  /** The column that ends where the table disappears; none where all of it fits. */
  last?: number;
}

/**
 * Fits the columns into the space. Where the table goes on beyond it, those that are seen whole
 * before it is scrolled are widened to its edge, so that no figure is half covered there.
 */
export function fitColumns(
  columns: readonly number[],
  pinned: readonly number[],
  space: number,
): FittedColumns {
  if (total(columns) <= space) return { widths: fillSpace(columns, space), held: [] };
  const others = [...columns.keys()].filter((column) => !pinned.includes(column));
  const widthOf = (column: number) => columns[column] ?? 0;
  // The last ones scroll too where the others would have no room.
  const held = [...pinned];
  const room = () => space - EDGE_ROOM - total(held.map(widthOf));
  while (held.length > 0 && room() < widthOf(others[0] ?? 0)) held.pop();

  const scrolling = [...columns.keys()].filter((column) => !held.includes(column));
  let left = room();
  const tooWide = scrolling.findIndex((column) => {
    left -= widthOf(column);
    return left < 0;
  });
  const whole = scrolling.slice(0, tooWide);
  const last = whole.at(-1);
  if (last === undefined) return { widths: columns, held };
  const scale = (space - EDGE_ROOM) / total([...held, ...whole].map(widthOf));
  const widths = columns.map((width, column) => {
    const isSeen = held.includes(column) || whole.includes(column);
    return (isSeen ? width * scale : width) + (column === last ? EDGE_ROOM : 0);
  });
  return { widths, held, last };
}
