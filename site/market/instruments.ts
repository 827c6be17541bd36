import type { CanonicalSymbol } from "../../src/market/symbols";

interface Instrument {
  base: string;
  quote: string;
  /** The price that the market wanders around. */
  price: number;
  /** Gold and oil rest from 17:00 to 18:00 in New York, the first hour of the broker's day. */
  restsDaily: boolean;
}

export const INSTRUMENTS: Record<CanonicalSymbol, Instrument> = {
  XAUUSD: { base: "XAU", quote: "USD", price: 4300, restsDaily: true },
  EURUSD: { base: "EUR", quote: "USD", price: 1.17, restsDaily: false },
  GBPUSD: { base: "GBP", quote: "USD", price: 1.34, restsDaily: false },
  USDJPY: { base: "USD", quote: "JPY", price: 156, restsDaily: false },
  USDCHF: { base: "USD", quote: "CHF", price: 0.79, restsDaily: false },
  AUDUSD: { base: "AUD", quote: "USD", price: 0.66, restsDaily: false },
  USDCAD: { base: "USD", quote: "CAD", price: 1.37, restsDaily: false },
  EURJPY: { base: "EUR", quote: "JPY", price: 1.17 * 156, restsDaily: false },
  GBPJPY: { base: "GBP", quote: "JPY", price: 1.34 * 156, restsDaily: false },
  USOIL: { base: "OIL", quote: "USD", price: 58, restsDaily: true },
};
