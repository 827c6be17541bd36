import { formatOrDash, formatSigned } from "../ui/format";
import type { TierSummary } from "./strategyBacktest";

type Figure = number | null | undefined;

interface FigureStyle {
  digits?: number;
  /** With "+" before a gain. */
  signed?: boolean;
  unit?: string;
}

/** A figure of a backtest; the dash for one that is missing. */
function figureText(value: Figure, { digits = 2, signed, unit = "%" }: FigureStyle = {}): string {
  return formatOrDash(Number.isFinite(value) ? value : null, (figure) => {
    const number = signed ? formatSigned(figure, digits) : figure.toFixed(digits);
    return number + unit;
  });
}

export const pct = (value: Figure) => figureText(value, { signed: true });
export const plainPct = (value: Figure) => figureText(value);
export const num = (value: Figure) => figureText(value, { unit: "" });

/** Beside a preset, one decimal is enough. */
export const formatBacktestReturn = (value: Figure) =>
  figureText(value, { digits: 1, signed: true });
export const formatBacktestPct = (value: Figure) => figureText(value, { digits: 1 });

export const formatTierReturn = (summary: TierSummary | null) =>
  formatBacktestReturn(summary?.medianReturnPct);
export const formatTierDrawdown = (summary: TierSummary | null) =>
  formatBacktestPct(summary?.worstDrawdownPct);
