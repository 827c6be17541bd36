import type { RegimeView } from "../../market/useLiveRegimes";
import type { Translate } from "../../messages/catalogs";

/** What kind of market a symbol is in, or why that isn't known. */
export function regimeLabel({ status, regime }: RegimeView, t: Translate): string {
  if (regime) return t(`marketEnv.${regime}`);
  return t(status === "loading" ? "markets.regimeLoading" : "markets.regimeUnavailable");
}
