import { brokerToUtc, type ClockOffset } from "../../market/brokerClock";
import { BAR_SECONDS } from "../../market/timeframes";
import type { OrderSide, PositionSide, SimOrder, SimState, SimTrade } from "../engine/state";
import { SIM_NOTIONAL_USD, type SimBotInput, type SimCheckpoint } from "./simCheckpoint";

const SHOWN_TRADES = 50;

/** What has happened in a simulation: the part of its summary that no new price changes. */
export interface SimPast {
  /** Resting. */
  orders: SummaryOrder[];
  /** Newest first. */
  recentTrades: SummaryTrade[];
  /** Oldest first. */
  fills: SummaryFill[];
  /** Result in percent at each bar's close. */
  equity: [utcSec: number, pct: number][];
}

export type SummaryOrder = Pick<SimOrder, "id" | "kind" | "side" | "price" | "qty" | "tag">;

export interface SummaryTrade {
  side: PositionSide;
  openedUtc: number;
  closedUtc: number;
  entry: number;
  exit: number;
  qty: number;
  pnlUsd: number;
}

export interface SummaryFill {
  atUtc: number;
  side: OrderSide;
  price: number;
  qty: number;
  tag: string;
  /** The result of the trade that the fill closed. */
  pnlUsd: number | null;
}

const known = new WeakMap<
  SimCheckpoint,
  { bot: SimBotInput; offset: ClockOffset; past: SimPast }
>();

/** These lists are long, so they are made once for a checkpoint and serve every price after it. */
export function pastOf(checkpoint: SimCheckpoint, bot: SimBotInput, offset: ClockOffset): SimPast {
  const last = known.get(checkpoint);
  if (last?.bot === bot && last.offset === offset) return last.past;
  const past = readPast(checkpoint, bot, offset);
  known.set(checkpoint, { bot, offset, past });
  return past;
}

function readPast(
  { state, timeframe }: SimCheckpoint,
  { investmentUsd }: SimBotInput,
  offset: ClockOffset,
): SimPast {
  const { investmentQuote } = state;
  const money = investmentUsd / investmentQuote;
  const size = investmentUsd / SIM_NOTIONAL_USD;
  const toUtc = (brokerSec: number) => brokerToUtc(brokerSec, offset);
  const closed = closedTrades(state);
  return {
    orders: state.orders.map(({ id, kind, side, price, qty, tag }) => ({
      id,
      kind,
      side,
      price,
      qty: qty * size,
      tag,
    })),
    recentTrades: state.trades
      .slice(-SHOWN_TRADES)
      .reverse()
      .map((trade) => ({
        side: trade.side,
        openedUtc: toUtc(trade.opened),
        closedUtc: toUtc(trade.closed),
        entry: trade.entry,
        exit: trade.exit,
        qty: trade.qty * size,
        pnlUsd: trade.pnlQuote * money,
      })),
    fills: state.fills.map(({ time, side, price, qty, tag }, index) => {
      const trade = closed[index];
      return {
        atUtc: toUtc(time),
        side,
        price,
        qty: qty * size,
        tag,
        pnlUsd: trade ? trade.pnlQuote * money : null,
      };
    }),
    equity: state.equity.map(([time, equity]) => [
      toUtc(time + BAR_SECONDS[timeframe]),
      ((equity - investmentQuote) / investmentQuote) * 100,
    ]),
  };
}

/** The trade that each fill closed: the first of its time, price and side that no other fill took. */
function closedTrades({ trades, fills }: SimState): (SimTrade | undefined)[] {
  const unclaimed = new Map<string, SimTrade[]>();
  for (const trade of trades) {
    const key = `${trade.closed}|${trade.exit}|${trade.side === "long" ? "sell" : "buy"}`;
    const alike = unclaimed.get(key);
    if (alike) alike.push(trade);
    else unclaimed.set(key, [trade]);
  }
  return fills.map(({ time, price, side }) => unclaimed.get(`${time}|${price}|${side}`)?.shift());
}
