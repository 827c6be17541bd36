import { asNumber, asText } from "../../platform/fields";
import { oneOf, orElse, tolerantReader } from "../../platform/recordReader";

/** An order of the operator's MT4 account. Whatever the broker doesn't say is null. */
export interface Mt4OrderView {
  /** 0 when missing. */
  ticket: number;
  symbol: string;
  /** "record" for what is no buying or selling. */
  side: "buy" | "sell" | "pending" | "record";
  /** Not a deposit or another entry of the account. */
  trade: boolean;
  lots: number | null;
  /** UTC seconds; 0 for none. */
  openTime: number | null;
  closeTime: number | null;
  openPrice: number | null;
  closePrice: number | null;
  /** In the account's currency. */
  profit: number | null;
  commission: number | null;
  swap: number | null;
  /** Of its prices. */
  digits: number;
}

const readFields = tolerantReader({
  ticket: orElse(asNumber, 0),
  brokerSymbol: asText,
  kind: oneOf(["market", "pending"]),
  cmd: asNumber,
  lots: asNumber,
  openTime: asNumber,
  closeTime: asNumber,
  openPrice: asNumber,
  closePrice: asNumber,
  profit: asNumber,
  commission: asNumber,
  swap: asNumber,
  digits: orElse(oneOf([0, 1, 2, 3, 4, 5, 6, 7, 8]), 5),
});

/** An order as the site sends it; without any field it is an empty record. */
export function viewHistoryOrder(order: unknown): Mt4OrderView {
  const { brokerSymbol, kind, cmd, ...figures } = readFields(order);
  return { ...figures, symbol: brokerSymbol || "—", side: sideOf(kind, cmd), trade: kind !== null };
}

function sideOf(kind: "market" | "pending" | null, cmd: number | null): Mt4OrderView["side"] {
  if (kind === "pending") return "pending";
  if (kind === "market" && cmd === 0) return "buy";
  if (kind === "market" && cmd === 1) return "sell";
  return "record";
}

/** What an order came to after its costs; null when one of the figures is missing. */
export function historyNet({ profit, commission, swap }: Mt4OrderView): number | null {
  return profit === null || commission === null || swap === null
    ? null
    : profit + commission + swap;
}
