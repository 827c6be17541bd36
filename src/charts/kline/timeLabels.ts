import { TickMarkType, weightToTickMarkType } from "../axis/tickMarkType";
import { TickMarkWeight } from "../axis/timeWeights";

/** Room that a time label takes, with the gap to the next one. */
const LABEL_SPACE = 72;

/** The distance between labels, in bars. It grows in steps, so that a pinch seldom moves them. */
export function labelSpacing(slot: number): number {
  const steps = Math.ceil(Math.log(LABEL_SPACE / slot) / Math.log(1.5));
  return Math.ceil(1.5 ** steps);
}

/** Writes what begins at a bar: "2026", "Feb", "Feb 14" or "14:30". */
export function createTimeLabels(locale: string, weights: readonly number[]) {
  const format = (parts: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(locale, { ...parts, timeZone: "UTC" });
  const month = format({ month: "short" });
  const isWithinDays = weights.some((weight) => weight < TickMarkWeight.Day);
  const day = format(isWithinDays ? { month: "short", day: "numeric" } : { day: "numeric" });
  return (time: number, weight: number): string => {
    const date = new Date(time * 1000);
    switch (weightToTickMarkType(weight, true, false)) {
      case TickMarkType.Year:
        return String(date.getUTCFullYear());
      case TickMarkType.Month:
        return month.format(date);
      case TickMarkType.DayOfMonth:
        return day.format(date);
      default:
        return date.toISOString().slice(11, 16);
    }
  };
}
