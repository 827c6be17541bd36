import { roundTo } from "../../platform/roundTo";
import { formatDecimals } from "../../ui/format";

/** Rounded before its sign is written, so that nothing reads "-0.00". */
export function wholeCents(amount: number): number {
  return roundTo(amount, 2) || 0;
}

/** "1,234.50 USD". */
export function money(amount: number, currency: string | null): string {
  const text = formatDecimals(wholeCents(amount), "en-US", 2);
  return currency ? `${text} ${currency}` : text;
}

/** With as many decimals as it needs: "0.005", "1,500". */
export function formatLots(lots: number): string {
  const isTiny = lots !== 0 && Math.abs(lots) < 0.01;
  return formatDecimals(lots, "en-US", 0, isTiny ? 4 : 2);
}

export function formatPrice(price: number, digits: number): string {
  return formatDecimals(price, "en-US", digits);
}
