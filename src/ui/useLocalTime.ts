import { useFormatter } from "use-intl";

const DAY_AND_TIME = {
  month: "short",
  day: "numeric",
  hour: "2-digit",
  minute: "2-digit",
  hourCycle: "h23",
} as const;

/** Writes UTC seconds as day and time where the device is: "Nov 11, 22:00", or the dash for none. */
export function useLocalTime(): (utcSec: number | null) => string {
  const format = useFormatter();
  return (utcSec) => (utcSec ? format.dateTime(utcSec * 1000, DAY_AND_TIME) : "—");
}
