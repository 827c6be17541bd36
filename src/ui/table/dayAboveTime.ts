/** Breaks "Nov 11, 22:00" before the time, so that a phone shows more columns. */
export function dayAboveTime(moment: string): string {
  return moment.replace(/ (?=\S+$)/, "\n");
}
