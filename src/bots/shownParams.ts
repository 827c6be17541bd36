import type { Translate } from "../messages/catalogs";
import { asNumber } from "../platform/fields";
import { formatOrDash, trim } from "../ui/format";
import type { EngineId, EngineParams } from "./catalog";
import { timeframeLabel } from "./engine/engineTimeframe";

export type ParamFormat = "pct" | "count" | "bars" | "atr" | "ratio" | "timeframe";

interface ShownParam {
  key: string;
  format: ParamFormat;
}

/** What pages show of a preset's parameters. */
const SHOWN_PARAMS = {
  grid: [
    { key: "bandPct", format: "pct" },
    { key: "gridCount", format: "count" },
  ],
  dca: [
    { key: "orderRatio", format: "ratio" },
    { key: "safetyOrderCount", format: "count" },
    { key: "priceDeviationPct", format: "pct" },
    { key: "takeProfitPct", format: "pct" },
  ],
  trend: [
    { key: "timeframeMinutes", format: "timeframe" },
    { key: "fastMa", format: "bars" },
    { key: "slowMa", format: "bars" },
    { key: "atrStopMultiplier", format: "atr" },
  ],
  breakout: [
    { key: "lookbackBars", format: "bars" },
    { key: "breakoutBufferPct", format: "pct" },
    { key: "stopLossPct", format: "pct" },
  ],
} as const satisfies Record<EngineId, readonly ShownParam[]>;

/** An engine's parameters as texts, in the order of lists. */
export function shownParams(t: Translate, engine: EngineId) {
  return SHOWN_PARAMS[engine].map(({ key, format }) => ({
    key,
    label: t(`strategyFrame.param.${key}`),
    textOf: (params: EngineParams) => formatParam(t, format, frameParamValue(key, params)),
  }));
}

/** The value to show for a parameter; null when the preset has none. */
export function frameParamValue(key: string, params: EngineParams): number | null {
  return asNumber(key === "orderRatio" ? orderRatio(params) : params[key]);
}

/** How much larger a safety order is than the base order. */
function orderRatio({ baseOrder = 0, safetyOrder = Number.NaN }: EngineParams): number | null {
  return baseOrder > 0 ? safetyOrder / baseOrder : null;
}

export function formatParam(t: Translate, format: ParamFormat, value: number | null): string {
  return formatOrDash(value, (known) => {
    const short = trim(known, 2);
    switch (format) {
      case "pct":
        return `${short}%`;
      case "count":
        return short;
      case "timeframe":
        return timeframeLabel(known);
      default:
        return t(`strategyFrame.unit.${format}`, { value: short });
    }
  });
}
