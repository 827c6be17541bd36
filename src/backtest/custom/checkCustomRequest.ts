import { ENGINE_IDS, type EngineId, type EngineParams, PARAMS } from "../../engine/catalog";
import { ENGINE_TIMEFRAMES, type EngineTimeframe } from "../../engine/engineTimeframe";
import { BAR_SECONDS } from "../../market/bars/timeframes";
import { CANONICAL_SYMBOLS, type CanonicalSymbol } from "../../market/symbols";
import { asNumber, asOneOf, asRecord, type Fields } from "../../platform/fields";
import { BACKTEST_SOURCES, type BacktestSource } from "../datasets";
import { CUSTOM_MAX_DAYS, CUSTOM_MIN_DAYS, customParams } from "./customLimits";

/** One run of an engine with the user's own settings. */
export interface CustomRequest {
  symbol: CanonicalSymbol;
  engine: EngineId;
  /** Sorted by name. */
  params: EngineParams;
  source: BacktestSource;
  timeframe: EngineTimeframe;
  /** Null is all stored history. */
  days: number | null;
}

type CustomProblem =
  | "invalid_request"
  | "invalid_symbol"
  | "invalid_engine"
  | "invalid_source"
  | "invalid_params"
  | "invalid_timeframe"
  | "invalid_days";

/** `field` is the parameter at fault. */
type CustomCheck =
  { ok: true; request: CustomRequest } | { ok: false; code: CustomProblem; field?: string };

const KEYS = ["symbol", "engine", "params", "source", "timeframe", "days"];

/** The rules that the site's backtest server goes by. */
export function checkCustomRequest(candidate: unknown): CustomCheck {
  const fields = asRecord(candidate);
  if (!fields || !Object.keys(fields).every((key) => KEYS.includes(key))) {
    return { ok: false, code: "invalid_request" };
  }
  const symbol = asOneOf(fields.symbol, CANONICAL_SYMBOLS);
  if (!symbol) return { ok: false, code: "invalid_symbol" };
  const engine = asOneOf(fields.engine, ENGINE_IDS);
  if (!engine) return { ok: false, code: "invalid_engine" };
  const source = asOneOf(
    fields.source === undefined ? "dukascopy" : fields.source,
    BACKTEST_SOURCES,
  );
  if (!source) return { ok: false, code: "invalid_source" };

  const params = asRecord(fields.params);
  if (!params) return { ok: false, code: "invalid_params" };
  const field = paramAtFault(engine, params);
  if (field) return { ok: false, code: "invalid_params", field };
  const own = engine === "trend" ? trendTimeframe(params.timeframeMinutes) : null;
  const timeframe = asOneOf(fields.timeframe ?? own ?? "H1", ENGINE_TIMEFRAMES);
  if (!timeframe || (own && timeframe !== own)) return { ok: false, code: "invalid_timeframe" };

  const days = fields.days === undefined ? 365 : fields.days;
  if (days !== null && !isPeriod(days)) return { ok: false, code: "invalid_days" };
  const sorted = Object.entries(params as EngineParams).sort(([a], [b]) => (a < b ? -1 : 1));
  return {
    ok: true,
    request: { symbol, engine, params: Object.fromEntries(sorted), source, timeframe, days },
  };
}

/** The timeframe whose bars last exactly some minutes. */
export function trendTimeframe(minutes: unknown): EngineTimeframe | null {
  return ENGINE_TIMEFRAMES.find((name) => BAR_SECONDS[name] / 60 === minutes) ?? null;
}

function paramAtFault(engine: EngineId, params: Fields): string | null {
  const wrong = Object.keys(params).find((key) => !isAllowedParam(engine, key, params[key]));
  const missing = customParams(engine).find((key) => !(key in params));
  if (wrong || missing) return wrong ?? missing ?? null;
  if (engine !== "trend") return null;
  const { fastMa, slowMa, timeframeMinutes } = params as EngineParams;
  if (!(Number(fastMa) < Number(slowMa))) return "fastMa";
  return trendTimeframe(timeframeMinutes) ? null : "timeframeMinutes";
}

export function isAllowedParam(engine: EngineId, name: string, value: unknown): boolean {
  const key = asOneOf(name, customParams(engine));
  const number = asNumber(value);
  if (!key || number === null) return false;
  const { min, max, integer } = PARAMS[key];
  return number >= min && number <= max && (!integer || Number.isInteger(number));
}

function isPeriod(days: unknown): days is number {
  const number = asNumber(days);
  return (
    Number.isInteger(number) &&
    Number(number) >= CUSTOM_MIN_DAYS &&
    Number(number) <= CUSTOM_MAX_DAYS
  );
}
