import { PARAMS, type ParamKey } from "../../engine/catalog";
import { asNumber, asOneOf, asText, type Fields } from "../../platform/fields";
import { formatCurrency, formatDecimals } from "../../ui/format";

/** The bounds of a grid aren't told: they lie around each start's own price. */
const TOLD = (Object.keys(PARAMS) as ParamKey[]).filter((key) => PARAMS[key].unit !== "price");

/** A run's settings as it lists them; those that nobody would know are left out. */
export function settingsUsed(params: Fields, locale: string) {
  return Object.entries(params).flatMap(([name, value]) => {
    const key = asOneOf(name, TOLD);
    if (!key) return [];
    const number = asNumber(value);
    const text = number === null ? asText(value) : settingText(key, number, locale);
    return [{ labelKey: `strategy.param.${PARAMS[key].label}` as const, value: text ?? "—" }];
  });
}

function settingText(key: ParamKey, value: number, locale: string): string {
  const { unit } = PARAMS[key];
  if (unit === "usd") return formatCurrency(value);
  return unit === "pct" ? `${value}%` : formatDecimals(value, locale, 0, 3);
}
