import type { Mt4OrderView } from "../../../accounts/operator/mt4Order";
import type { SimEvent } from "../../../bots/journal/journal";
import { utcStamp } from "../../../ui/format";

/** Which entries of a book's history to show; an empty text leaves out none. */
export interface BookFilter {
  symbol: string;
  /** A UTC day like "2024-12-31". */
  day: string;
}

/** Whether an order is of the symbol, and was opened or closed on the day. */
export function isOrderShown(order: Mt4OrderView, { symbol, day }: BookFilter): boolean {
  const isOfDay = (time: number | null) => utcStamp(time)?.startsWith(day);
  return (
    isOfSymbol(order.symbol, symbol) && (!day || [order.openTime, order.closeTime].some(isOfDay))
  );
}

/** The same for an action. One that is about no symbol stays. */
export function isEventShown({ position, atUtc }: SimEvent, { symbol, day }: BookFilter): boolean {
  const isOfDay = !day || utcStamp(atUtc / 1000)?.startsWith(day) === true;
  return isOfDay && (!position?.symbol || isOfSymbol(position.symbol, symbol));
}

function isOfSymbol(symbol: string, typed: string): boolean {
  return symbol.toLowerCase().includes(typed.trim().toLowerCase());
}
