import { contractOf } from "../market/symbols";
import type { EngineId, EngineParams } from "./catalog";

/** Tolerance of price and quantity comparisons. */
export const EPSILON = 1e-12;

export type PositionSide = "long" | "short";
export type OrderSide = "buy" | "sell";

/**
 * A whole simulation. Money is in the symbol's quote currency, quantities in units of its base,
 * times in seconds on the broker's clock. Checkpoints and practice runs store it as JSON, so field
 * names and their order are a format.
 */
export interface SimState {
  engine: EngineId;
  params: EngineParams;
  /** What new orders are sized from. */
  investmentQuote: number;
  halfSpread: number;
  priceDigits: number;
  sizeDigits: number;
  /** Fee per unit of traded notional, fixed by the first bar. */
  feeRate: number | null;
  cash: number;
  lots: SimLot[];
  orders: SimOrder[];
  pending: OrderIntent[];
  /** The newest closed trades; `realizedQuote`, `tradeCount` and `wins` count all of them. */
  trades: SimTrade[];
  realizedQuote: number;
  tradeCount: number;
  wins: number;
  fills: SimFill[];
  /** Bar time and equity at the bar's close. */
  equity: [time: number, equity: number][];
  peakEquity: number;
  maxDrawdownPct: number;
  /** Lots and orders share their ids. */
  nextId: number;
  last: number | null;
  lastBarTime: number | null;
  memory: EngineMemory;
}

/** An open position: one for each bought slot of a grid, at most one for every other engine. */
export interface SimLot {
  id: number;
  side: PositionSide;
  qty: number;
  entry: number;
  opened: number;
  /** Entry fees not yet charged to a closed trade. */
  entryFee: number;
  slot?: number;
}

export interface SimOrder {
  id: number;
  kind: "limit" | "stop";
  side: OrderSide;
  price: number;
  qty: number;
  reduceOnly: boolean;
  tag: "grid-buy" | "grid-sell" | "safety" | "tp" | "stop";
  slot?: number;
}

export type OrderIntent =
  | { k: "submit"; order: SimOrder }
  | { k: "cancel"; ids: number[] }
  | { k: "cancelAll" }
  | { k: "closeAll" }
  | { k: "market"; side: OrderSide; qty: number; tag: string; slot?: number };

export interface SimTrade {
  side: PositionSide;
  opened: number;
  closed: number;
  entry: number;
  exit: number;
  qty: number;
  pnlQuote: number;
}

interface SimFill {
  time: number;
  side: OrderSide;
  price: number;
  qty: number;
  tag: string;
}

/** Each engine's own fields, absent until it first writes them. */
export interface EngineMemory {
  /** Grid prices from lower to upper bound; empty when the grid is too tight to trade. */
  levels?: number[];
  slotNotional?: number;

  baseNotional?: number;
  safetyNotional?: number;
  phase?: "idle" | "opening" | "in_cycle";
  safetyIds?: number[];
  tpId?: number | null;

  closes?: number[];
  trs?: number[];
  prevClose?: number;
  prevDiff?: number | null;

  highs?: number[];
  lows?: number[];
}

interface SimSetup {
  engine: EngineId;
  params: EngineParams;
  investmentQuote: number;
  symbol: string;
  spread?: number;
}

export function createSimState(setup: SimSetup): SimState {
  const { engine, params, investmentQuote, symbol } = setup;
  const contract = contractOf(symbol);
  return {
    engine,
    params: { ...params },
    investmentQuote,
    halfSpread: (setup.spread ?? contract.spread) / 2,
    priceDigits: contract.priceDecimals,
    sizeDigits: contract.sizeDecimals,
    feeRate: null,
    cash: investmentQuote,
    lots: [],
    orders: [],
    pending: [],
    trades: [],
    realizedQuote: 0,
    tradeCount: 0,
    wins: 0,
    fills: [],
    equity: [],
    peakEquity: investmentQuote,
    maxDrawdownPct: 0,
    nextId: 1,
    last: null,
    lastBarTime: null,
    memory: {},
  };
}

/** Units held, below 0 when short. */
export function netPosition(state: SimState): number {
  return state.lots.reduce((net, lot) => net + (lot.side === "long" ? lot.qty : -lot.qty), 0);
}

/** What an open lot has won at a price, before fees. */
export function lotResult(lot: SimLot, price: number): number {
  return (lot.side === "long" ? price - lot.entry : lot.entry - price) * lot.qty;
}

export function equityQuote(state: SimState, price: number): number {
  return state.lots.reduce((equity, lot) => equity + lotResult(lot, price), state.cash);
}
