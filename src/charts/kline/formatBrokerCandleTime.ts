import { dateFormat } from "../../ui/format";

/** A bar's time as the broker's clock shows it: "02/14/2026, 14:30", or the hour and minute alone. */
export function formatBrokerCandleTime(time: number, locale: string, withDate = true): string {
  const format = dateFormat(locale, {
    ...(withDate && { year: "numeric", month: "2-digit", day: "2-digit" }),
    hour: "2-digit",
    minute: "2-digit",
    hourCycle: "h23",
    timeZone: "UTC",
  });
  return format.format(time * 1000);
}
