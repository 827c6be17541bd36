import { dateFormat } from "../ui/format";
import { TickMarkType } from "./axis/tickMarkType";

/**
 * Writes the time marks of a chart of days; without a time zone, in the phone's own. A year or month is
 * named as it begins by UTC, which the marks go by: west of there the last one isn't over yet.
 */
export function makeTickFormatter(locale: string, timeZone?: string) {
  return (time: number, type: TickMarkType): string => {
    const isBorder = type === TickMarkType.Year || type === TickMarkType.Month;
    const shownZone = isBorder ? "UTC" : timeZone;
    return dateFormat(locale, { ...partsOf(type), timeZone: shownZone }).format(time * 1000);
  };
}

function partsOf(type: TickMarkType): Intl.DateTimeFormatOptions {
  if (type === TickMarkType.Year) return { year: "numeric" };
  if (type === TickMarkType.Month) return { month: "short" };
  return { month: "short", day: "numeric" };
}
