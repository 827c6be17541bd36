import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import type { Translate } from "../../messages/catalogs";

/** What kind of market a symbol is in, or why that isn't known. */
export function regimeLabel({ status, entry }: SymbolRegimeState, t: Translate): string {
  if (entry) return t(`marketEnv.${entry.regime}`);
  return t(status === "loading" ? "markets.regimeLoading" : "markets.regimeUnavailable");
}
