import type { Candle } from "../../market/bars/candle";
import { formatDecimals } from "../../ui/format";
import { formatBrokerCandleTime } from "./formatBrokerCandleTime";
import type { KlineLabels } from "./useKlineLabels";

/** The prices of a bar, in the order that they are read out. */
export const BAR_PRICES = ["open", "high", "low", "close"] as const;

/** A bar's time and prices in one sentence. */
export function describeBar(
  bar: Candle | undefined,
  { digits, locale, labels }: { digits: number; locale: string; labels: KlineLabels },
): string {
  if (!bar) return "";
  const prices = BAR_PRICES.map(
    (name) => `${labels[name]} ${formatDecimals(bar[name], locale, digits)}`,
  );
  return [formatBrokerCandleTime(bar.time, locale), ...prices].join(", ");
}
