import type { PriceBar } from "../../market/bars/candle";
import { utcClock } from "../../ui/format";
import { buildTickMarks, type TickMark } from "../axis/buildTickMarks";
import { TickMarkType, weightToTickMarkType } from "../axis/tickMarkType";
import { timeWeights } from "../axis/timeWeights";
import { makeTickFormatter } from "../makeTickFormatter";
import { perSeries } from "./perSeries";

/** Kept free between two labels. */
const GAP = 10;

/** Marks keep their places while the zoom changes by less than this. */
const STEP = 1.2;

/**
 * The bars to label where each has the room of `slot`: the natural borders of time, as far apart
 * as the widest label needs.
 */
export function timeMarks(
  bars: Parameters<typeof marksOf>[0],
  slot: number,
  widest: number,
): TickMark[] {
  const steps = Math.ceil(Math.log((widest + GAP) / slot) / Math.log(STEP));
  return marksOf(bars)(Math.ceil(STEP ** steps));
}

const marksOf = perSeries((bars: readonly PriceBar[]) => {
  const weights = timeWeights(bars.map(({ time }) => time));
  const made = new Map<number, TickMark[]>();
  return (spacing: number) => {
    const marks = made.get(spacing) ?? buildTickMarks(weights, spacing);
    made.set(spacing, marks);
    return marks;
  };
});

/** Writes what begins at a mark: "2026", "Feb", "Feb 14" or "14:30". */
export type TimeLabel = (time: number, weight: number) => string;

export function createTimeLabels(locale: string): TimeLabel {
  const dateLabel = makeTickFormatter(locale, "UTC");
  return (time, weight) => {
    const type = weightToTickMarkType(weight, true, false);
    if (type !== TickMarkType.Time) return dateLabel(time, type);
    return utcClock(time);
  };
}
