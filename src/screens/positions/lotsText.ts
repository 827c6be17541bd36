/** Two decimals, or two digits that say something where those would be none: "0.25", "0.0050". */
export function lotsText(lots: number): string {
  if (lots === 0 || Math.abs(lots) >= 0.01) return lots.toFixed(2);
  const [, exponent] = lots.toExponential(1).split("e");
  // The most decimals that can be written.
  return lots.toFixed(Math.min(1 - Number(exponent), 100));
}
