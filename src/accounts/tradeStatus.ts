/** Whether orders can be placed by hand, and through which account. */
export interface TradeStatus {
  loaded: boolean;
  /** The app offers them at all. */
  enabled: boolean;
  /** The user is logged in to an MT4 account for them. */
  authenticated: boolean;
  /** The price server takes orders; null when it doesn't say. */
  gatewayEnabled: boolean | null;
  account: string | null;
  /** The MT4 servers to connect to, the usual one first. */
  servers: readonly string[];
  /** Largest order, in lots. */
  maxLots: number;
}

const MEASURED_VISITOR_TRADE_STATE: TradeStatus = {
  loaded: true,
  enabled: true,
  authenticated: false,
  gatewayEnabled: null,
  account: null,
  servers: ["CPTMarkets-Live02", "CPTMarkets-Live01"],
  maxLots: 1,
};

/** Accounts are connected on the site, so to the app every user is a visitor. */
export function useTradeStatus(): TradeStatus {
  return MEASURED_VISITOR_TRADE_STATE;
}
