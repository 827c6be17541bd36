import type { CandleTimeframe } from "./bars/timeframes";

export type ChartRange = "1H" | "4H" | "1D" | "1W" | "1M";

/** The chart ranges in display order, with the bars each is drawn from. */
export const RANGE_DEFINITIONS: Record<
  ChartRange,
  { baseTf: CandleTimeframe; barsRequired: number }
> = {
  "1H": { baseTf: "M1", barsRequired: 60 },
  "4H": { baseTf: "M5", barsRequired: 48 },
  "1D": { baseTf: "M15", barsRequired: 96 },
  "1W": { baseTf: "H4", barsRequired: 42 },
  "1M": { baseTf: "D1", barsRequired: 30 },
};

export const CHART_RANGES = Object.keys(RANGE_DEFINITIONS) as ChartRange[];

/** How many bars make a timeframe worth showing. */
export const TIMEFRAME_DEFINITIONS: Record<CandleTimeframe, { minRequired: number }> = {
  M1: { minRequired: 60 },
  M5: { minRequired: 48 },
  M15: { minRequired: 96 },
  M30: { minRequired: 65 },
  H1: { minRequired: 32 },
  H4: { minRequired: 42 },
  D1: { minRequired: 30 },
};

export const CAPABILITY_STATUSES = ["available", "insufficient", "unavailable", "unknown"] as const;

/** How much history the site has for one chart range or timeframe. */
export interface Capability {
  /** Bars in the feed's own history. */
  barsAvailable: number | null;
  /** Bars the site can serve. */
  exportedBars: number | null;
  /** The feed says that its history is too short. */
  rawInsufficient: boolean | null;
  sufficient: boolean;
  asOfUtc: number | null;
  status: (typeof CAPABILITY_STATUSES)[number];
}

export interface TimeframeCapability extends Capability {
  tf: CandleTimeframe;
}

export interface RangeCapability extends Capability {
  range: ChartRange;
  baseTf: CandleTimeframe;
  barsRequired: number;
}

export function barsSufficientForRange(range: ChartRange, count: number): boolean {
  return count >= RANGE_DEFINITIONS[range].barsRequired;
}

/** A range of which nothing is known, yet or because asking failed. */
export function measureRangeCapability(
  range: ChartRange,
  failure: { error: string } | null,
): RangeCapability {
  return { range, ...RANGE_DEFINITIONS[range], ...nothingKnown(failure) };
}

/** The same for a timeframe. */
export function measureTimeframeCapability(
  tf: CandleTimeframe,
  failure: { error: string } | null,
): TimeframeCapability {
  return { tf, ...nothingKnown(failure) };
}

function nothingKnown(failure: { error: string } | null): Capability {
  return {
    barsAvailable: null,
    exportedBars: null,
    rawInsufficient: null,
    sufficient: false,
    asOfUtc: null,
    status: failure ? "unavailable" : "unknown",
  };
}
