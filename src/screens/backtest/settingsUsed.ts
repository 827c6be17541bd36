import type { MessageCatalog } from "../../messages/catalogs";
import { asNumber, asOneOf, asText, type Fields } from "../../platform/fields";
import { formatCurrency, formatDecimals } from "../../ui/format";

/** The settings that are told, each with the name of its text. */
const LABELS = {
  gridCount: "gridCount",
  investment: "investment",
  bandPct: "bandPct",
  baseOrder: "baseOrder",
  safetyOrder: "safetyOrder",
  priceDeviationPct: "priceDeviation",
  safetyOrderCount: "safetyOrderCount",
  takeProfitPct: "takeProfit",
  stopLossPct: "stopLoss",
  timeframeMinutes: "timeframe",
  fastMa: "fastMa",
  slowMa: "slowMa",
  atrStopMultiplier: "atrStop",
  lookbackBars: "lookbackBars",
  breakoutBufferPct: "breakoutBuffer",
} as const satisfies Record<string, keyof MessageCatalog["strategy"]["param"]>;

const TOLD = Object.keys(LABELS) as (keyof typeof LABELS)[];
const IN_DOLLARS = ["investment", "baseOrder", "safetyOrder"];

/** A run's settings as it lists them; those that nobody would know are left out. */
export function settingsUsed(params: Fields, locale: string) {
  return Object.entries(params).flatMap(([name, value]) => {
    const key = asOneOf(name, TOLD);
    if (!key) return [];
    const number = asNumber(value);
    const text = number === null ? asText(value) : settingText(key, number, locale);
    return [{ labelKey: `strategy.param.${LABELS[key]}` as const, value: text ?? "—" }];
  });
}

function settingText(key: string, value: number, locale: string): string {
  if (IN_DOLLARS.includes(key)) return formatCurrency(value);
  return key.endsWith("Pct") ? `${value}%` : formatDecimals(value, locale, 0, 3);
}
