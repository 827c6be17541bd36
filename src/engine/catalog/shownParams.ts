import type { Translate } from "../../messages/catalogs";
import { asNumber } from "../../platform/fields";
import { formatOrDash, trim } from "../../ui/format";
import { timeframeLabel } from "../engineTimeframe";
import type { EngineId, EngineParams } from "./engines";
import { PARAMS, type ParamSpec } from "./params";

/** What pages show of a preset's parameters. */
const FRAME_PARAMS = {
  grid: ["bandPct", "gridCount"],
  dca: ["orderRatio", "safetyOrderCount", "priceDeviationPct", "takeProfitPct"],
  trend: ["timeframeMinutes", "fastMa", "slowMa", "atrStopMultiplier"],
  breakout: ["lookbackBars", "breakoutBufferPct", "stopLossPct"],
} as const;

export type ParamFormat = ParamSpec["unit"] | "ratio";

/** An engine's parameters as texts, in the order of lists. */
export function shownParams(t: Translate, engine: EngineId) {
  return FRAME_PARAMS[engine].map((key) => ({
    key,
    label: t(`strategyFrame.param.${key}`),
    textOf: (params: EngineParams) =>
      formatParam(
        t,
        key === "orderRatio" ? "ratio" : PARAMS[key].unit,
        frameParamValue(key, params),
      ),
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
      case "minutes":
        return timeframeLabel(known);
      case "bars":
      case "atr":
      case "ratio":
        return t(`strategyFrame.unit.${format}`, { value: short });
      default:
        return short;
    }
  });
}
