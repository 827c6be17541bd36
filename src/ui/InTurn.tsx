import { Children, type ReactNode, useEffect, useState } from "react";
import { afterPaint } from "../platform/afterPaint";

interface InTurnProps {
  /** How many are built with what is around them; one unless given. */
  atOnce?: number;
  children: ReactNode;
}

/** Builds its children one after another, so that a long page answers while it is being built. */
export function InTurn({ atOnce = 1, children }: InTurnProps) {
  const parts = Children.toArray(children);
  const [built, setBuilt] = useState(atOnce);
  const isDone = built >= parts.length;
  useEffect(
    // What joins them later is built at once.
    () => afterPaint(() => setBuilt(isDone ? Number.POSITIVE_INFINITY : built + 1)),
    [built, isDone],
  );
  return parts.slice(0, built);
}
