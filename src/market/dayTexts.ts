import { formatOrDash } from "../ui/format";
import type { Quote } from "./quote";

/** A symbol's last 24 hours as pages write them; "—" for what isn't known. */
export function dayTexts(quote: Quote | null) {
  const price = (value: number) => value.toFixed(quote?.decimals ?? 2);
  return {
    high: formatOrDash(quote?.high24H, price),
    low: formatOrDash(quote?.low24H, price),
    volatility: formatOrDash(quote?.volatility24H, (value) => `${value.toFixed(2)}%`),
  };
}
