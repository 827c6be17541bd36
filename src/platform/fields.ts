/** Readers for data from outside: the value when it has the type, else null. */

export type Fields = Record<string, unknown>;

/** Whatever it is, for whoever looks closer. */
export function asIs(value: unknown): unknown {
  return value;
}

export function asRecord(value: unknown): Fields | null {
  return typeof value === "object" && value !== null && !Array.isArray(value)
    ? (value as Fields)
    : null;
}

export function asList(value: unknown): unknown[] | null {
  return Array.isArray(value) ? value : null;
}

export function asText(value: unknown): string | null {
  return typeof value === "string" ? value : null;
}

/** Of a number from outside: whoever multiplies two such numbers still gets a finite one. */
export const LARGEST = 1e150;

export function asNumber(value: unknown): number | null {
  return typeof value === "number" && Math.abs(value) <= LARGEST ? value : null;
}

export function asPositive(value: unknown): number | null {
  const number = asNumber(value);
  return number !== null && number > 0 ? number : null;
}

const LATEST_DATE_MS = 8.64e15;

/** A time in milliseconds, if a date can hold it: any other throws where it is shown. */
export function asMilliseconds(value: unknown): number | null {
  const ms = asNumber(value);
  return ms !== null && Math.abs(ms) <= LATEST_DATE_MS ? ms : null;
}

/** The same in seconds. */
export function asSeconds(value: unknown): number | null {
  const seconds = asNumber(value);
  return seconds !== null && Math.abs(seconds) <= LATEST_DATE_MS / 1000 ? seconds : null;
}

/** Only the value true counts. */
export function asFlag(value: unknown): boolean {
  return value === true;
}

export function asOneOf<const T>(value: unknown, allowed: readonly T[]): T | null {
  return (allowed as readonly unknown[]).includes(value) ? (value as T) : null;
}

/** The entries of a list that `read` accepts; none when the value isn't a list. */
export function readEach<T>(value: unknown, read: (entry: unknown) => T | null): T[] {
  return (asList(value) ?? []).map(read).filter((entry) => entry !== null);
}
