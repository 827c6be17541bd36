import { useLocale, useTranslations } from "use-intl";
import { defaultDecimals } from "../../market/symbols";
import { roundTo } from "../../platform/roundTo";
import { useLocalTime } from "../../ui";
import { formatSignedCurrency } from "../../ui/format";

/** How tables of what bots hold write sides, prices, money and times. */
export function useBookTexts() {
  const t = useTranslations("botDetail");
  const locale = useLocale();
  return {
    side: (side: "long" | "short") => t(side === "long" ? "directionLong" : "directionShort"),
    price: (price: number, symbol: string) => price.toFixed(defaultDecimals(symbol)),
    // Rounded as it is written, so that no sign lies.
    money: (usd: number) => formatSignedCurrency(roundTo(usd, 2), "USD", locale),
    time: useLocalTime(),
  };
}
