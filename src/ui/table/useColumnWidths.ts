import { useRef, useState } from "react";
import { keepEqual } from "../../platform/keepEqual";
import {
  type CellPadding,
  type CellWidths,
  cellAddress,
  columnWidths,
  type MeasuredRow,
  widest,
  withLaidOut,
} from "./cellWidths";

/**
 * How wide a table's columns are by what its cells report; null until all of them have. With
 * `onlyWiden` none gets narrower while rows come and go.
 */
export function useColumnWidths(
  rows: readonly MeasuredRow[],
  paddings: readonly CellPadding[],
  onlyWiden: boolean,
) {
  const [cells, setCells] = useState<CellWidths>(new Map());
  const waiting = useRef(new Map<string, number>());

  const takeWaiting = () => {
    const laidOut = waiting.current;
    waiting.current = new Map();
    setCells((known) => withLaidOut(known, laidOut));
  };

  /** A table reports hundreds of cells in a row, so they count once a frame. */
  const report = (row: string, column: number, width: number) => {
    if (waiting.current.size === 0) requestAnimationFrame(takeWaiting);
    waiting.current.set(cellAddress(row, column), width);
  };

  const measured = columnWidths(cells, rows, paddings);
  // New rows are drawn in the columns of those before them until they are laid out.
  const [known, keep] = useState(measured);
  const columns = measured
    ? keepEqual(known, onlyWiden ? widest(known, measured) : measured)
    : known;
  if (columns !== known) keep(columns);
  return { columns, report };
}
