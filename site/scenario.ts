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
  /** Whether this site shows the operator's MT4 account. */
  ownerAccount: { session: "open" | "locked" | "notConfigured" };
  backtests: BacktestScenario;
  customBacktests: CustomBacktestScenario;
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

interface BacktestScenario {
  /** The last refresh failed. */
  stale: boolean;
  /** The results pass for a fixed sample. */
  sample: boolean;
  /** The list says what was charged as each symbol's spread. */
  hasSpreads: boolean;
  symbols: Partial<Record<CanonicalSymbol, "missing" | "withoutFigures">>;
}

interface CustomBacktestScenario {
  isOn: boolean;
  /** The code that new runs are refused with, like "queue_full". */
  refusal: string | null;
  /** The code that runs end with, like "timeout". */
  failure: string | null;
  /** How long a run waits and works at least. */
  waitMs: number;
  workMs: number;
}

/** Makes requests to a path slow or wrong. */
interface Fault {
  /** Matches requests whose path begins with this. */
  path: string;
  method?: string;
  delayMs?: number;
  status?: number;
  /** Sent as it stands, so it needn't be JSON. */
  body?: string;
  /** How many requests it applies to; all when left out. */
  times?: number;
}

export const initialScenario = (): Scenario => ({
  faults: [],
  googleAccounts: [],
  clock: { aheadMs: 0 },
  feed: { state: null, source: LIVE_SOURCE, symbols: {} },
  botServer: { mode: "on" },
  ownerAccount: { session: "locked" },
  backtests: { stale: false, sample: false, hasSpreads: true, symbols: {} },
  customBacktests: { isOn: true, refusal: null, failure: null, waitMs: 0, workMs: 0 },
  predictions: { daysOld: 0, isEmpty: false },
});
