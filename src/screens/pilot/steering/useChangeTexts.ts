import { useTranslations } from "use-intl";
import { defaultDecimals } from "../../../market/symbols";
import type { MessageCatalog } from "../../../messages/catalogs";
import { trim } from "../../../ui/format";

/** How a change of steering is written. */
export function useChangeTexts(symbol: string) {
  const t = useTranslations("pilot");
  return {
    labelOf(key: string): string {
      if (key === "bias") return t("steering.direction");
      if (key === "exposurePct") return t("steering.exposure");
      return t(`param.${key as keyof MessageCatalog["pilot"]["param"]}`);
    },
    written(key: string, value: number | string): string {
      if (key === "bias") return t(`bias.${value as "both" | "long" | "short"}`);
      if (typeof value === "string") return value;
      return trim(value, key.endsWith("Price") ? defaultDecimals(symbol) : 4);
    },
  };
}
