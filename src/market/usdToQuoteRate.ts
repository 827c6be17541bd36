/** Units of a symbol's quote currency for a USD; null until a price tells. */
export function usdToQuoteRate(
  symbol: string,
  price: number | null,
  usdJpy: number | null,
): number | null {
  if (symbol.endsWith("USD") || symbol === "USOIL") return 1;
  const rate = symbol.startsWith("USD") ? price : usdJpy;
  return rate !== null && rate > 0 ? rate : null;
}
