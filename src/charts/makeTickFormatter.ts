import { dateFormat } from "../ui/format";
import { TickMarkType } from "./axis/tickMarkType";

/** Writes the time marks of a chart of days; without a time zone, in the phone's own. */
export function makeTickFormatter(locale: string, timeZone?: string) {
  return (time: number, type: TickMarkType): string =>
    dateFormat(locale, { ...partsOf(type), timeZone }).format(time * 1000);
}

function partsOf(type: TickMarkType): Intl.DateTimeFormatOptions {
  if (type === TickMarkType.Year) return { year: "numeric" };
  if (type === TickMarkType.Month) return { month: "short" };
  return { month: "short", day: "numeric" };
}
