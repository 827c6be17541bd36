/*
 * Looks up the chart's texts among the "kline" messages by a fixed list of names, which also gives
 * the type its keys.
 */
import { useTranslations } from "use-intl";

const NAMES = [
  "title",
  "open",
  "high",
  "low",
  "close",
  "volume",
  "bars",
  "visible",
  "loading",
  "refreshing",
  "stale",
  "empty",
  "error",
  "unavailable",
  "insufficient",
  "retry",
  "zoomIn",
  "zoomOut",
  "latest",
  "timeZone",
  "forming",
  "averages",
  "gestures",
] as const;

/** The chart's texts. */
export type KlineLabels = Record<(typeof NAMES)[number], string>;

export function useKlineLabels(): KlineLabels {
  const t = useTranslations("kline");
  // `Object.fromEntries` types its keys as plain strings; the cast restores the names.
  return Object.fromEntries(NAMES.map((name) => [name, t(name)])) as KlineLabels;
}
