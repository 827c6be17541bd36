/*
 * Writes a quote's change, range and volatility as separate texts, each with a dash of its own, so
 * a quote that lacks one figure still shows the others.
 */
import { formatOrDash, formatSigned, formatSignedPct } from "../ui/format";
import type { Quote } from "./quote";

/** A symbol's last 24 hours as pages write them; "—" for what isn't known. */
export function dayTexts(quote: Quote | null) {
  const decimals = quote?.decimals ?? 2;
  const price = (value: number) => value.toFixed(decimals);
  // Worked out even without a quote, hence the 0, but written only where `change24H` is known.
  const changePct = formatSignedPct(quote?.changePct24H ?? 0);
  return {
    /** "+2.70 (+0.07%)". */
    change: formatOrDash(
      quote?.change24H,
      (value) => `${formatSigned(value, decimals)} (${changePct})`,
    ),
    high: formatOrDash(quote?.high24H, price),
    low: formatOrDash(quote?.low24H, price),
    volatility: formatOrDash(quote?.volatility24H, (value) => `${value.toFixed(2)}%`),
  };
}
