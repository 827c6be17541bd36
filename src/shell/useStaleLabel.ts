import { useTranslations } from "use-intl";
import { useDataValue } from "../data/useData";
import { staleLabel } from "./tickerRow";

/** What stands beside a quote that no longer moves. */
export function useStaleLabel(): string {
  const t = useTranslations();
  return useDataValue((data) => staleLabel(data.marketState.state, t));
}
