/** The terms on which a symbol is traded. */
interface Contract {
  priceDecimals: number;
  /** Decimals of a size in units. */
  sizeDecimals: number;
  /** Usual distance between bid and ask, in price units. */
  spread: number;
  /** Units in one lot. */
  lotSize: number;
}

const contract = (
  priceDecimals: number,
  sizeDecimals: number,
  spread: number,
  lotSize: number,
): Contract => ({ priceDecimals, sizeDecimals, spread, lotSize });

const CONTRACTS = {
  XAUUSD: contract(2, 4, 0.3, 100),
  EURUSD: contract(5, 2, 0.00012, 100_000),
  GBPUSD: contract(5, 2, 0.00018, 100_000),
  USDJPY: contract(3, 2, 0.014, 100_000),
  USDCHF: contract(5, 2, 0.00018, 100_000),
  AUDUSD: contract(5, 2, 0.00014, 100_000),
  USDCAD: contract(5, 2, 0.0002, 100_000),
  EURJPY: contract(3, 2, 0.022, 100_000),
  GBPJPY: contract(3, 2, 0.03, 100_000),
  USOIL: contract(3, 3, 0.04, 100),
};

const OTHER_CONTRACT = contract(5, 2, 0, 100);

export type CanonicalSymbol = keyof typeof CONTRACTS;

/** Every symbol that the app offers, in display order. */
export const CANONICAL_SYMBOLS = Object.keys(CONTRACTS) as CanonicalSymbol[];

/** The same for a field that chooses one of them. */
export const SYMBOL_OPTIONS = CANONICAL_SYMBOLS.map((symbol) => ({ value: symbol, label: symbol }));

export function isCanonicalSymbol(value: unknown): value is CanonicalSymbol {
  return (CANONICAL_SYMBOLS as readonly unknown[]).includes(value);
}

export function contractOf(symbol: string): Contract {
  return isCanonicalSymbol(symbol) ? CONTRACTS[symbol] : OTHER_CONTRACT;
}

/** Price decimals of a symbol. */
export function defaultDecimals(symbol: string): number {
  return contractOf(symbol).priceDecimals;
}
