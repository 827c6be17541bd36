import { useState } from "react";
import { CANONICAL_SYMBOLS, type CanonicalSymbol } from "../../market/symbols";
import { inAnyCase } from "../../platform/linkQuery";
import { useSearchParams } from "../../platform/router";

/** The symbol that the page's link names, or the one before where it names none. */
export function useLinkedSymbol(): CanonicalSymbol {
  const linked = inAnyCase(useSearchParams().get("symbol"), CANONICAL_SYMBOLS);
  const [symbol, setSymbol] = useState(linked ?? "XAUUSD");
  if (linked && linked !== symbol) setSymbol(linked);
  return symbol;
}
