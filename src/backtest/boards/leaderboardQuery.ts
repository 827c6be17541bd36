/*
 * Turns the leaderboard's query into typed state and that state back into one link. Each parser
 * reads its own parameters and puts a default in place of a value it doesn't accept, so a bad link
 * still opens a board. Writing leaves out values that equal those defaults, so both directions
 * have to agree on them.
 */
import { ENGINE_IDS, type EngineId, TIERS, type Tier } from "../../engine/catalog";
import { CANONICAL_SYMBOLS, type CanonicalSymbol } from "../../market/symbols";
import type { AppLink } from "../../platform/appLink";
import { asOneOf } from "../../platform/fields";
import { inAnyCase, withQuery } from "../../platform/router/linkQuery";
import { BACKTEST_SOURCES, type BacktestSource } from "../datasets";
import { BT_SORTS, type BtSort } from "./rankBacktestRows";
import { LEADERBOARD_KINDS } from "./rankPresetBoard";

/**
 * The kinds that rankPresetBoard takes, and "fit", which needs a symbol and is ranked by
 * rankFitBoard.
 */
export const LEADERBOARD_TABS = [...LEADERBOARD_KINDS, "fit"] as const;
export type LeaderboardTab = (typeof LEADERBOARD_TABS)[number];

/** Which presets the leaderboard ranks, and by what. */
export interface LeaderboardQuery {
  kind: LeaderboardTab;
  engine: EngineId | "all";
  style: Tier | "all";
}

/** What the leaderboard shows of the daily backtest. */
export interface BtBoardQuery {
  source: BacktestSource;
  sort: BtSort;
  symbol: CanonicalSymbol | "all";
}

/**
 * Serves reading and writing alike; a change here also changes what links without the parameter
 * show.
 */
const DEFAULT_BT_QUERY: BtBoardQuery = { source: "mt4", sort: "return", symbol: "all" };

/** The symbol whose market the presets have to fit. */
export const DEFAULT_FIT_SYMBOL: CanonicalSymbol = "XAUUSD";

export function parseLeaderboardQuery(query: URLSearchParams): LeaderboardQuery {
  return {
    kind: asOneOf(query.get("kind"), LEADERBOARD_TABS) ?? "stability",
    engine: asOneOf(query.get("engine"), ENGINE_IDS) ?? "all",
    style: asOneOf(query.get("style"), TIERS) ?? "all",
  };
}

/**
 * Source and symbol pass in any case, but a sort has to be spelled as in BT_SORTS: btsort=winrate
 * gives "return".
 */
export function parseBtBoardQuery(query: URLSearchParams): BtBoardQuery {
  return {
    source: inAnyCase(query.get("bt"), BACKTEST_SOURCES) ?? DEFAULT_BT_QUERY.source,
    sort: asOneOf(query.get("btsort"), BT_SORTS) ?? DEFAULT_BT_QUERY.sort,
    symbol: inAnyCase(query.get("btsymbol"), CANONICAL_SYMBOLS) ?? DEFAULT_BT_QUERY.symbol,
  };
}

export function parseFitSymbol(query: URLSearchParams): CanonicalSymbol {
  // The match doesn't trim, so the spaces go first: " eurusd " gives EURUSD, whereas a btsymbol
  // with a space falls back to "all".
  const text = query.get("fitsymbol")?.trim() ?? null;
  return inAnyCase(text, CANONICAL_SYMBOLS) ?? DEFAULT_FIT_SYMBOL;
}

/** The leaderboard on one board, everything else as usual. */
export function writeLeaderboardQuery({ kind, engine, style }: LeaderboardQuery): AppLink {
  // The kind is written even when it is the default "stability"; "all" is what the parser makes of
  // a missing engine or style.
  return withQuery("/leaderboard", {
    kind,
    engine: unless(engine, "all"),
    style: unless(style, "all"),
  });
}

/** The one link of everything that the leaderboard shows; it leaves out what is usual. */
export function canonicalHref(
  query: LeaderboardQuery,
  capital: string | null,
  board: BtBoardQuery,
  fitSymbol: CanonicalSymbol,
): AppLink {
  // The capital is passed on as typed apart from outer spaces, so " 5 000 " becomes 5+000 in the
  // link.
  return withQuery(writeLeaderboardQuery(query), {
    capital: capital?.trim(),
    bt: unless(board.source, DEFAULT_BT_QUERY.source),
    btsort: unless(board.sort, DEFAULT_BT_QUERY.sort),
    btsymbol: unless(board.symbol, DEFAULT_BT_QUERY.symbol),
    fitsymbol: unless(fitSymbol, DEFAULT_FIT_SYMBOL),
  });
}

/**
 * With null, withQuery leaves the parameter out.
 */
function unless(value: string, usual: string): string | null {
  return value === usual ? null : value;
}
