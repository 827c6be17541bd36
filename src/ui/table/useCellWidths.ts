import { useRef, useState } from "react";
import { type CellWidths, cellAddress, withLaidOut } from "./cellWidths";

/** Collects the cells' widths. A table reports hundreds in a row, so they count once a frame. */
export function useCellWidths() {
  const [widths, setWidths] = useState<CellWidths>(new Map());
  const waiting = useRef(new Map<string, number>());

  const takeWaiting = () => {
    const laidOut = waiting.current;
    waiting.current = new Map();
    setWidths((known) => withLaidOut(known, laidOut));
  };

  const report = (row: string, column: number, width: number) => {
    if (waiting.current.size === 0) requestAnimationFrame(takeWaiting);
    waiting.current.set(cellAddress(row, column), width);
  };

  return { widths, report };
}
