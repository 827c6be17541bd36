import {
  asList,
  asNumber,
  asOneOf,
  asRecord,
  asSeconds,
  asText,
  readEach,
} from "../../platform/fields";
import { oneOf, recordReader } from "../../platform/recordReader";
import { ENGINE_TIMEFRAMES } from "../engine/engineTimeframe";
import type { SimSummary } from "../simulation/simSummary";
import { readPositions } from "./readPositions";

const ORDER_SIDES = ["buy", "sell"] as const;

/** The bot server's summary of a bot; figures that it lacks are null, or 0 where there is no null. */
export function readSimSummary(value: unknown): SimSummary | null {
  const summary = asRecord(value);
  if (!summary) return null;
  return {
    timeframe: asOneOf(summary.timeframe, ENGINE_TIMEFRAMES) ?? "H1",
    waiting: summary.waiting === true,
    nextBarCloseUtc: asSeconds(summary.nextBarCloseUtc),
    startedUtc: asSeconds(summary.startedUtc),
    lastBarCloseUtc: asSeconds(summary.lastBarCloseUtc),
    markPrice: asNumber(summary.markPrice),
    markFromQuote: summary.markFromQuote === true,
    cumulativeUsd: asNumber(summary.cumulativeUsd) ?? 0,
    cumulativePct: asNumber(summary.cumulativePct) ?? 0,
    realizedUsd: asNumber(summary.realizedUsd) ?? 0,
    floatingUsd: asNumber(summary.floatingUsd) ?? 0,
    maxDrawdownPct: asNumber(summary.maxDrawdownPct) ?? 0,
    trades: asNumber(summary.trades) ?? 0,
    winRatePct: asNumber(summary.winRatePct),
    exposurePct: asNumber(summary.exposurePct) ?? 0,
    positions: readPositions(summary),
    orders: readEach(summary.orders, readOrder),
    gridRange: readPair(summary.gridRange),
    gridTooTight: summary.gridTooTight === true,
    recentTrades: readEach(summary.recentTrades, readTrade),
    fills: readEach(summary.fills, readFill),
    equity: readEach(summary.equity, readPair),
    gap: summary.gap === true,
    stopped: summary.stopped === true,
  };
}

const readOrder = recordReader({
  id: asNumber,
  kind: oneOf(["limit", "stop"]),
  side: oneOf(ORDER_SIDES),
  price: asNumber,
  qty: asNumber,
  tag: oneOf(["grid-buy", "grid-sell", "safety", "tp", "stop"]),
});

const readTrade = recordReader({
  side: oneOf(["long", "short"]),
  openedUtc: asSeconds,
  closedUtc: asSeconds,
  entry: asNumber,
  exit: asNumber,
  qty: asNumber,
  pnlUsd: asNumber,
});

const readFill = recordReader(
  {
    atUtc: asSeconds,
    side: oneOf(ORDER_SIDES),
    price: asNumber,
    qty: asNumber,
    tag: asText,
  },
  { pnlUsd: asNumber },
);

const readPair = (value: unknown): [number, number] | null => {
  const [first, second] = (asList(value) ?? []).map(asNumber);
  return first != null && second != null ? [first, second] : null;
};
