/*
 * Holds one dated entry per symbol and answers reads from it at once, starting a request when the
 * entry is missing or too old. Answers go into `entries` and out through `changed`, so a caller
 * that got unknown rows learns the real ones by listening. Requests under way are shared, and a
 * single timer serves all watched symbols.
 */
import { isRecent } from "../platform/isRecent";
import { isLost, requestJson } from "../platform/requests/requestJson";
import { createSignal } from "../platform/stores/createSignal";
import { type Availability, validateRemoteAvailabilityResponse } from "./availabilityReply";
import { CANDLE_TIMEFRAMES } from "./bars/timeframes";
import {
  CHART_RANGES,
  measureRangeCapability,
  measureTimeframeCapability,
  type RangeCapability,
  type TimeframeCapability,
} from "./ranges";

const FRESH_MS = 10_000;
const REFRESH_MS = 10_000;

interface AvailabilityEntry extends Availability {
  fetchedAtMs: number;
}

export type AvailabilityListener = (
  symbol: string,
  ranges: RangeCapability[],
  timeframes: TimeframeCapability[],
) => void;

/**
 * Handed out but never put into `entries`, so a symbol without an answer stays due for a request.
 */
const UNKNOWN: AvailabilityEntry = { ...nothingKnown(null), fetchedAtMs: 0 };

/** Asks the site which chart ranges have enough bars, and keeps watched symbols up to date. */
export function createAvailability() {
  const entries = new Map<string, AvailabilityEntry>();
  const underWay = new Map<string, Promise<AvailabilityEntry>>();
  const changed = createSignal<Parameters<AvailabilityListener>>();
  const watches = new Set<{ symbol: string }>();
  let refresh: ReturnType<typeof setInterval> | undefined;

  function fresh(symbol: string): AvailabilityEntry | null {
    const entry = entries.get(symbol);
    return entry && isRecent(entry.fetchedAtMs, FRESH_MS) ? entry : null;
  }

  /** A lost answer changes nothing of what is known. */
  async function ask(symbol: string): Promise<AvailabilityEntry> {
    const entry = await requestAvailability(symbol);
    underWay.delete(symbol);
    // The earlier entry keeps its old `fetchedAtMs` and listeners aren't told, so a read after it
    // has aged asks again.
    if (!entry) return entries.get(symbol) ?? UNKNOWN;
    entries.set(symbol, entry);
    changed.tell(symbol, entry.ranges, entry.timeframes);
    return entry;
  }

  async function fetchAvailability(symbol: string, force = false): Promise<AvailabilityEntry> {
    // `force` skips the age check but still joins a request under way, so a symbol has at most one
    // at a time.
    const known = (!force && fresh(symbol)) || underWay.get(symbol);
    if (known) return known;
    const request = ask(symbol);
    // `ask` can't get past its first await before this line has run, so its `delete` finds the
    // promise that is set here.
    underWay.set(symbol, request);
    return request;
  }

  function freshOrUnknown(symbol: string): AvailabilityEntry {
    // An entry that has aged is given out as UNKNOWN, not with its old rows, while the new request
    // runs.
    const entry = fresh(symbol);
    if (!entry) void fetchAvailability(symbol);
    return entry ?? UNKNOWN;
  }

  function refreshWatched(): void {
    for (const { symbol } of watches) void fetchAvailability(symbol, true);
  }

  /** A symbol is watched while it has listeners of its own. */
  function subscribeAvailability(listener: AvailabilityListener, symbol?: string): () => void {
    // A listener to all symbols is no watch: it hears what others cause to be fetched but keeps no
    // timer going.
    if (symbol === undefined) return changed.listen(listener);
    const stop = changed.listen((about, ...rows) => {
      if (about === symbol) listener(about, ...rows);
    });
    // A new object for each subscription lets the Set hold a symbol twice, so ending one leaves
    // the other's watch in place.
    const watch = { symbol };
    watches.add(watch);
    // Subscribing asks for nothing at once: the timer's first request comes after REFRESH_MS,
    // unless a read starts one sooner.
    refresh ??= setInterval(refreshWatched, REFRESH_MS);
    return () => {
      stop();
      watches.delete(watch);
      if (watches.size > 0) return;
      clearInterval(refresh);
      // Without this reset, `??=` would take the cleared timer for a running one and the next
      // watch would never be refreshed.
      refresh = undefined;
    };
  }

  return {
    fetchAvailability,
    subscribeAvailability,
    getAvailableRanges: (symbol: string) => freshOrUnknown(symbol).ranges,
    getAvailableTimeframes: (symbol: string) => freshOrUnknown(symbol).timeframes,
  };
}

/** What the site says, a refusal as rows marked "unavailable"; null without an answer. */
async function requestAvailability(symbol: string): Promise<AvailabilityEntry | null> {
  const reply = await requestJson(`/api/market/availability?symbol=${symbol}`);
  if (isLost(reply)) return null;
  const check = validateRemoteAvailabilityResponse(reply.ok ? reply.body : null, symbol);
  const fetchedAtMs = Date.now();
  // An answer that fails the check gets a time too, so it replaces earlier good rows and isn't
  // asked for again until it ages.
  if (!check.valid) return { ...nothingKnown(check), fetchedAtMs };
  const { timeframes, ranges, asOfUtc } = check;
  return { timeframes, ranges, asOfUtc, fetchedAtMs };
}

function nothingKnown(failure: { error: string } | null): Availability {
  return {
    timeframes: CANDLE_TIMEFRAMES.map((tf) => measureTimeframeCapability(tf, failure)),
    ranges: CHART_RANGES.map((range) => measureRangeCapability(range, failure)),
    asOfUtc: null,
  };
}
