import {
  asList,
  asNumber,
  asOneOf,
  asPositive,
  asRecord,
  asSeconds,
  type Fields,
} from "../../platform/fields";
import type { Candle } from "./candle";
import { BAR_SECONDS, type CandleTimeframe, isCandleTimeframe } from "./timeframes";

const FORMING_BASES = ["bid", "M1+bid", "H1+M1+bid"] as const;

/** The bar that is still forming. */
export interface FormingCandle extends Candle {
  /** What it was made from. */
  basis: (typeof FORMING_BASES)[number];
  /** How many closed smaller bars went into it. */
  subBars: number;
}

/** The newest closed bars of a symbol, oldest first. */
export interface CandleHistory {
  ok: true;
  source: "mt4";
  symbol: string;
  timeframe: CandleTimeframe;
  requested: number;
  returned: number;
  candles: Candle[];
  /** The bars aren't current. */
  stale: boolean;
  /** Read from the broker, or kept from an earlier read. */
  historySource: "broker" | "retained";
  reason: string | null;
  /** When the bars were received, UTC seconds; null only without bars. */
  receivedAtUtc: number | null;
  /** The broker's clock at that moment, in its seconds. */
  brokerNow?: number | null;
  forming: FormingCandle | null;
}

export interface HistoryRequest {
  symbol: string;
  timeframe: CandleTimeframe;
  count: number;
}

/** The site's reply as a history; throws a short code when it breaks a rule. */
export function validateCandleHistory(reply: unknown, request: HistoryRequest): CandleHistory {
  const fields = asRecord(reply);
  const candles = asList(fields?.candles);
  if (!fields || !candles || !answers(fields, candles, request)) {
    throw new Error("invalid_history_contract");
  }
  if (fields.historySource === "retained" && !fields.stale) {
    throw new Error("retained_history_not_stale");
  }
  if (fields.receivedAtUtc !== null && !isTime(fields.receivedAtUtc)) {
    throw new Error("invalid_history_receipt");
  }
  if (candles.length > 0 && fields.receivedAtUtc === null) {
    throw new Error("history_receipt_missing");
  }
  const brokerNow = fields.brokerNow ?? null;
  if (brokerNow !== null && !(isTime(brokerNow) && Number.isInteger(brokerNow))) {
    throw new Error("invalid_broker_clock");
  }
  if (!areBars(candles)) throw new Error("invalid_history_bar");
  const history = fields as unknown as CandleHistory;
  return { ...history, forming: acceptFormingCandle(fields.forming, history) };
}

function answers(fields: Fields, candles: unknown[], request: HistoryRequest): boolean {
  return (
    fields.ok === true &&
    fields.source === "mt4" &&
    fields.symbol === request.symbol &&
    fields.timeframe === request.timeframe &&
    isCandleTimeframe(fields.timeframe) &&
    fields.requested === request.count &&
    fields.returned === candles.length &&
    candles.length <= request.count &&
    typeof fields.stale === "boolean" &&
    (fields.historySource === "broker" || fields.historySource === "retained") &&
    (fields.reason === null || typeof fields.reason === "string")
  );
}

function areBars(candles: unknown[]): candles is Candle[] {
  let previous = 0;
  return candles.every((entry) => {
    const bar = asRecord(entry);
    if (!bar || !isBar(bar) || bar.time <= previous) return false;
    previous = bar.time;
    return true;
  });
}

function isBar(bar: Fields): bar is Fields & Candle {
  const { time, open, high, low, close, volume } = bar;
  return (
    isTime(time) &&
    Number.isInteger(time) &&
    isPositive(open) &&
    isPositive(high) &&
    isPositive(low) &&
    isPositive(close) &&
    high >= Math.max(open, close) &&
    low <= Math.min(open, close) &&
    isCount(volume)
  );
}

function isTime(value: unknown): value is number {
  return isPositive(value) && asSeconds(value) !== null;
}

function isPositive(value: unknown): value is number {
  return asPositive(value) !== null;
}

function isCount(value: unknown): value is number {
  return (asNumber(value) ?? -1) >= 0;
}

/** The forming bar when it follows the history's closed bars and holds the broker's time. */
function acceptFormingCandle(
  candidate: unknown,
  history: Pick<CandleHistory, "timeframe" | "candles" | "brokerNow">,
): FormingCandle | null {
  const bar = asRecord(candidate);
  const last = history.candles.at(-1);
  const now = history.brokerNow;
  if (!bar || !last || !now || !isBar(bar)) return null;
  const span = BAR_SECONDS[history.timeframe];
  const follows = bar.time > last.time && (bar.time - last.time) % span === 0;
  const isNow = bar.time <= now && now < bar.time + span;
  const basis = asOneOf(bar.basis, FORMING_BASES);
  const { time, open, high, low, close, volume, subBars } = bar;
  if (!follows || !isNow || !basis || !isCount(subBars) || !Number.isInteger(subBars)) return null;
  return { time, open, high, low, close, volume, basis, subBars };
}
