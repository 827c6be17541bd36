import { digitsOf } from "../../../accounts/codes";

const DIGITS = 8;

/** What was typed or pasted, with the slashes of "31/12/2024" where it reaches them. */
export function maskDate(typed: string): string {
  const digits = digitsOf(typed, DIGITS);
  return [digits.slice(0, 2), digits.slice(2, 4), digits.slice(4)].filter(Boolean).join("/");
}

/** The ISO date of a text like "31/12/2024"; empty unless it is whole and names a real day. */
export function isoOfTyped(typed: string): string {
  const [, day = "", month = "", year = ""] = /^(\d\d)\/(\d\d)\/(\d{4})$/.exec(typed) ?? [];
  const iso = `${year}-${month}-${day}`;
  const date = new Date(`${iso}T00:00:00Z`);
  // A day too many would be one of the next month.
  const isReal = !Number.isNaN(date.getTime()) && date.toISOString().startsWith(iso);
  return isReal && Number(year) >= 100 ? iso : "";
}
