import { useState } from "react";
import type { Candle } from "../../market/bars/candle";
import { adjustable } from "../../ui";
import { indexOfTime } from "./bookmark";

interface BarSteps {
  bars: readonly Candle[];
  /** What is said of a bar. */
  describe(index: number): string;
  /** Brings a bar into view. */
  show(index: number): void;
}

/** Lets a screen reader's actions and the arrow keys go from bar to bar, beginning at the newest. */
export function useBarSteps({ bars, describe, show }: BarSteps) {
  /** Of the bar that was gone to; null while that is the newest, whichever it is. */
  const [time, setTime] = useState<number | null>(null);
  const last = bars.length - 1;
  const index = time === null ? last : Math.min(indexOfTime(bars, time), last);
  const isAway = index < last;

  const step = (by: 1 | -1) => {
    const next = Math.min(Math.max(index + by, 0), last);
    setTime(next < last ? (bars[next]?.time ?? null) : null);
    show(next);
    return describe(next);
  };
  const leave = () => setTime(null);

  const spoken = {
    ...adjustable(step),
    // The newest bar changes every second, which nobody wants to hear. The text is empty, not missing:
    // a phone would forget the chart's name with it.
    "aria-valuetext": isAway ? describe(index) : "",
    onBlur: leave,
  } as const;
  return { index: isAway ? index : null, leave, spoken };
}
