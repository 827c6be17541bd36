import type { CanonicalSymbol } from "../../src/market/symbols";
import { INSTRUMENTS } from "./instruments";
import { seededRandom } from "./seededRandom";

/** How far each currency moves in a day, as a share of its value. */
const MOVES: Record<string, number> = {
  XAU: 0.008,
  OIL: 0.011,
  USD: 0.002,
  EUR: 0.003,
  GBP: 0.0035,
  JPY: 0.004,
  CHF: 0.003,
  AUD: 0.0045,
  CAD: 0.0025,
};

const moveOf = (currency: string): number => MOVES[currency] ?? 0;

/** How far a symbol moves in a day, as a share of its price. */
export function dailyMove(symbol: CanonicalSymbol): number {
  const { base, quote } = INSTRUMENTS[symbol];
  return Math.hypot(moveOf(base), moveOf(quote));
}

/** The price at the end of a trading day. It follows from two currencies, so that pairs agree. */
export function dailyClose(symbol: CanonicalSymbol, day: number): number {
  const { base, quote, price } = INSTRUMENTS[symbol];
  return price * Math.exp(strength(base, day) - strength(quote, day));
}

/** Waves of a day to three months on top of each other: trends, ranges and turns. */
function strength(currency: string, day: number): number {
  const crest = (wave: number, at: number) => seededRandom(`${currency}:${wave}:${at}`)() - 0.5;
  let sum = 0;
  for (let wave = 1; wave <= 64; wave *= 2) {
    const last = Math.floor(day / wave);
    const way = day / wave - last;
    const eased = way * way * (3 - 2 * way);
    sum += Math.sqrt(wave) * (crest(wave, last) * (1 - eased) + crest(wave, last + 1) * eased);
  }
  return sum * moveOf(currency) * 2.5;
}
