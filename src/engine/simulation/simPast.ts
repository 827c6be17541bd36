import type { OrderSide, PositionSide, SimOrder, SimState, SimTrade } from "../state";
import { moneyScale, type SimTerms, sizeScale } from "./simTerms";

const SHOWN_TRADES = 50;

/** What has happened in a simulation: the part of its summary that no new price changes. */
export interface SimPast {
  /** Resting. */
  orders: SummaryOrder[];
  /** Newest first. */
  recentTrades: SummaryTrade[];
  /** Result in percent at each bar's close. */
  equity: [utcSec: number, pct: number][];
}

export interface SummaryOrder extends Pick<SimOrder, "id" | "kind" | "side" | "price" | "qty"> {
  /** The bot server may know more of them than this engine. */
  tag: string;
}

/** Times in UTC seconds. */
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
  /** UTC seconds; a notice made of it has milliseconds. */
  atUtc: number;
  side: OrderSide;
  price: number;
  qty: number;
  tag: string;
  /** The result of the trade that the fill closed. */
  pnlUsd: number | null;
}

/** These lists are long: whoever shows many prices reads them once. */
export function readPast(state: SimState, terms: SimTerms): SimPast {
  const { baseQuote, toUtc, toCurveUtc } = terms;
  const money = moneyScale(terms);
  const size = sizeScale(terms);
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
    equity: state.equity.map(([time, equity]) => [
      toCurveUtc(time),
      ((equity - baseQuote) / baseQuote) * 100,
    ]),
  };
}

/** A simulation's newest fills, oldest first. */
export function fillViews(state: SimState, terms: SimTerms): SummaryFill[] {
  const money = moneyScale(terms);
  const size = sizeScale(terms);
  const closed = closedTrades(state);
  return state.fills.map(({ time, side, price, qty, tag }, index) => {
    const trade = closed[index];
    return {
      atUtc: terms.toUtc(time),
      side,
      price,
      qty: qty * size,
      tag,
      pnlUsd: trade ? trade.pnlQuote * money : null,
    };
  });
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
