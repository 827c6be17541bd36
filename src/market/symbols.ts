export const CANONICAL_SYMBOLS = [
  "XAUUSD",
  "EURUSD",
  "GBPUSD",
  "USDJPY",
  "USDCHF",
  "AUDUSD",
  "USDCAD",
  "EURJPY",
  "GBPJPY",
  "USOIL",
] as const;

export type CanonicalSymbol = (typeof CANONICAL_SYMBOLS)[number];

const DECIMALS: Record<string, number> = {
  XAUUSD: 2,
  USDJPY: 3,
  EURJPY: 3,
  GBPJPY: 3,
  USOIL: 3,
};

/** Price decimals of a symbol. */
export function defaultDecimals(symbol: string): number {
  return DECIMALS[symbol] ?? 5;
}

export function isCanonicalSymbol(value: unknown): value is CanonicalSymbol {
  return (CANONICAL_SYMBOLS as readonly unknown[]).includes(value);
}
