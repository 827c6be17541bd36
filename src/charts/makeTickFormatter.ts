import { TickMarkType } from "./axis/tickMarkType";

/** Writes the time marks of a chart of days; without a time zone, in the phone's own. */
export function makeTickFormatter(locale: string, timeZone?: string) {
  const format = (parts: Intl.DateTimeFormatOptions) =>
    new Intl.DateTimeFormat(locale, { ...parts, timeZone });
  const year = format({ year: "numeric" });
  const month = format({ month: "short" });
  const day = format({ month: "short", day: "numeric" });
  return (time: number, type: TickMarkType): string => {
    const formatter = type === TickMarkType.Year ? year : type === TickMarkType.Month ? month : day;
    return formatter.format(time * 1000);
  };
}
