import { type FeedState, LIVE_SOURCE } from "../src/market/marketState";
import type { CanonicalSymbol } from "../src/market/symbols";

/** What a test (or a curious developer) makes of the site; everything else behaves as in real life. */
export interface Scenario {
  faults: Fault[];
  /** Addresses whose new accounts have no password, as if made with Google. */
  googleAccounts: string[];
  /**
   * How far the clock of market and bots runs ahead of the real one; below 0 it runs behind. With
   * the browser's clock moved as far, a test gets its open market on a Sunday too.
   */
  clock: { aheadMs: number };
  feed: FeedScenario;
  /** "hidden" is off with bots of the visitor waiting on it. */
  botServer: { mode: "on" | "off" | "hidden" | "failing" };
  /** Whether the operator's MT4 account can be looked into. */
  ownerAccount: { isOpen: boolean };
  /** The symbols that the daily backtest leaves out. */
  backtests: { missing: CanonicalSymbol[] };
  customBacktests: { isOn: boolean };
  /** Today's batch unless it is some days old. */
  predictions: { daysOld: number; isEmpty: boolean };
}

interface FeedScenario {
  /** Null goes by the market's hours. With any state but "ok" prices stand still. */
  state: FeedState | null;
  source: string;
  /** A missing symbol has no quote; an unavailable one isn't offered at all. */
  symbols: Partial<Record<CanonicalSymbol, "stale" | "missing" | "unavailable">>;
}

/** Makes requests to a path slow or wrong. */
interface Fault {
  /** Matches requests whose path begins with this. */
  path: string;
  delayMs?: number;
  status?: number;
  /** How many requests it applies to; all when left out. */
  times?: number;
}

export const initialScenario = (): Scenario => ({
  faults: [],
  googleAccounts: [],
  clock: { aheadMs: 0 },
  feed: { state: null, source: LIVE_SOURCE, symbols: {} },
  botServer: { mode: "on" },
  ownerAccount: { isOpen: false },
  backtests: { missing: [] },
  customBacktests: { isOn: true },
  predictions: { daysOld: 0, isEmpty: false },
});
