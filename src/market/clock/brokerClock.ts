import { newYorkOffsetSec } from "./newYorkClock";

const HOUR = 3600;

/** The broker clock's offset from UTC at a UTC second. */
export type ClockOffset = (utcSec: number) => number;

/** The broker's clock by rule: New York time plus 7 hours. */
export function mt4OffsetSec(utcSec: number): number {
  return newYorkOffsetSec(utcSec) + 7 * HOUR;
}

/** The offset that a server reply shows, in whole hours, or null when it shows none to trust. */
export function measuredOffsetSec(
  brokerNow: number | null | undefined,
  receivedAtUtc: number | null,
): number | null {
  if (brokerNow == null || receivedAtUtc === null) return null;
  const difference = brokerNow - receivedAtUtc;
  const offset = Math.round(difference / HOUR) * HOUR;
  const trusted = Math.abs(difference - offset) <= 120 && offset > 0 && offset <= 6 * HOUR;
  return trusted ? offset : null;
}

/** The clock of one run: the rule, shifted as a whole to agree with a measurement. */
export function brokerOffset(measured: number | null, nowUtcSec: number): ClockOffset {
  const correction = measured === null ? 0 : measured - mt4OffsetSec(nowUtcSec);
  return (utcSec) => mt4OffsetSec(utcSec) + correction;
}

export function utcMsToBroker(utcMs: number, offset: ClockOffset): number {
  const utcSec = Math.floor(utcMs / 1000);
  return utcSec + offset(utcSec);
}

export function brokerToUtc(brokerSec: number, offset: ClockOffset): number {
  return brokerSec - offset(brokerSec - offset(brokerSec));
}
