import { PARAMS } from "./params";

/** What a bot may be given, USD; the smallest and the largest amount count. */
export const { min: CAPITAL_MIN_USD, max: CAPITAL_MAX_USD } = PARAMS.investment;

export interface CapitalLimits {
  /** The simulated balance; when it is no amount above 0, no capital fits. */
  balance?: number;
  min?: number | null;
  max?: number | null;
}

/** The capital that a link asks for. */
type CapitalPrefill =
  { status: "absent" } | { status: "invalid" } | { status: "valid"; value: number };

/** The capital that a text or a number stands for; null when it isn't plain digits or doesn't fit. */
export function parseCapitalValue(
  raw: unknown,
  { balance, min, max }: CapitalLimits = {},
): number | null {
  const text = String(raw ?? "").trim();
  const capital = Number(text);
  if (!/^\d+(\.\d+)?$/.test(text) || !Number.isFinite(capital) || capital === 0) return null;
  const isAffordable = balance === undefined || (Number.isFinite(balance) && capital <= balance);
  const isInRange = capital >= (min ?? 0) && capital <= (max ?? Number.POSITIVE_INFINITY);
  return isAffordable && isInRange ? capital : null;
}

export function interpretCapitalPrefill(
  linked: string | null | undefined,
  limits?: CapitalLimits,
): CapitalPrefill {
  if (!linked?.trim()) return { status: "absent" };
  const value = parseCapitalValue(linked, limits);
  return value === null ? { status: "invalid" } : { status: "valid", value };
}
