/** A bar's time as the broker's clock shows it: "02/14/2026, 14:30", or the hour and minute alone. */
export function formatBrokerCandleTime(time: number, locale: string, withDate = true): string {
  return brokerTimeFormat(locale, withDate).format(time * 1000);
}

const formats = new Map<string, Intl.DateTimeFormat>();

function brokerTimeFormat(locale: string, withDate: boolean): Intl.DateTimeFormat {
  const key = `${locale} ${withDate}`;
  const made = formats.get(key);
  if (made) return made;
  const format = new Intl.DateTimeFormat(locale, {
    ...(withDate && { year: "numeric", month: "2-digit", day: "2-digit" }),
    hour: "2-digit",
    minute: "2-digit",
    hourCycle: "h23",
    timeZone: "UTC",
  });
  formats.set(key, format);
  return format;
}
