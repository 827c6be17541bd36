import { useLocale, useTranslations } from "use-intl";
import { defaultDecimals } from "../../market/symbols";
import { useLocalTime } from "../../ui";
import { formatSignedCurrency } from "../../ui/format";

/** How a bot's tables write sides, prices, money and times. */
export function useBookTexts(symbol: string) {
  const t = useTranslations("botDetail");
  const locale = useLocale();
  const decimals = defaultDecimals(symbol);
  return {
    side: (side: "long" | "short") => t(side === "long" ? "directionLong" : "directionShort"),
    price: (price: number) => price.toFixed(decimals),
    money: (usd: number) => formatSignedCurrency(usd, "USD", locale),
    time: useLocalTime(),
  };
}
