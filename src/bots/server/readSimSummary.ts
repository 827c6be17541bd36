import { ENGINE_TIMEFRAMES } from "../../engine/engineTimeframe";
import type { SimSummary } from "../../engine/simulation/simSummary";
import { inCents } from "../../engine/simulation/sumUp";
import { asFlag, asList, asNumber, asSeconds, asText } from "../../platform/fields";
import { listOf, oneOf, orElse, recordReader } from "../../platform/recordReader";
import { roundTo } from "../../platform/roundTo";
import { readPositions } from "./readPositions";

/** The bot server's summary of a bot; one that lacks a figure is none, since 0 would be a claim. */
export function readSimSummary(value: unknown): SimSummary | null {
  const summary = readFields(value);
  return (
    summary && {
      ...summary,
      ...inCents(summary.realizedUsd, summary.floatingUsd),
      cumulativePct: roundTo(summary.cumulativePct, 2),
      positions: readPositions(value),
    }
  );
}

const SIDE = oneOf(["buy", "sell"]);

const readOrder = recordReader({
  id: asNumber,
  kind: oneOf(["limit", "stop"]),
  side: SIDE,
  price: asNumber,
  qty: asNumber,
  tag: asText,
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
  { atUtc: asSeconds, side: SIDE, price: asNumber, qty: asNumber, tag: asText },
  { pnlUsd: asNumber },
);

const readPair = (value: unknown): [number, number] | null => {
  const [first, second] = (asList(value) ?? []).map(asNumber);
  return first != null && second != null ? [first, second] : null;
};

const readFields = recordReader(
  {
    timeframe: orElse(oneOf(ENGINE_TIMEFRAMES), "H1"),
    waiting: asFlag,
    markFromQuote: asFlag,
    cumulativeUsd: asNumber,
    cumulativePct: asNumber,
    realizedUsd: asNumber,
    floatingUsd: asNumber,
    maxDrawdownPct: asNumber,
    trades: asNumber,
    exposurePct: asNumber,
    orders: orElse(listOf(readOrder), []),
    gridTooTight: asFlag,
    recentTrades: orElse(listOf(readTrade), []),
    fills: orElse(listOf(readFill), []),
    equity: orElse(listOf(readPair), []),
    gap: asFlag,
    stopped: asFlag,
  },
  {
    nextBarCloseUtc: asSeconds,
    startedUtc: asSeconds,
    lastBarCloseUtc: asSeconds,
    markPrice: asNumber,
    winRatePct: asNumber,
    gridRange: readPair,
  },
);
