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

type Name = (typeof NAMES)[number];

/** Texts that a catalog may leave out. */
type Spare = "averages" | "gestures";

/** The chart's texts. */
export type KlineLabels = Record<Exclude<Name, Spare>, string> & Partial<Record<Spare, string>>;

export function useKlineLabels(): KlineLabels {
  const t = useTranslations("kline");
  const texts = NAMES.filter((name) => t.has(name)).map((name) => [name, t(name)]);
  return Object.fromEntries(texts);
}
