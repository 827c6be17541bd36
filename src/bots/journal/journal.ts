import { siteNow } from "../../market/clock/siteNow";
import { asMilliseconds, asNumber, asPositive, asRecord, asText } from "../../platform/fields";
import { listOf, oneOf, optional, orElse, recordReader } from "../../platform/recordReader";
import { storedJson } from "../../platform/stores/storedJson";
import { announceNotices } from "../notices/announceNotices";

export const SIM_JOURNAL_KEY = "halvoquin_sim_journal_v1";

const MAX_EVENTS = 200;
/** Two like events closer than this are one. */
const TWIN_MS = 800;

/** An action taken on a bot in this app. */
export interface SimEvent {
  id: string;
  botId: string;
  /** "create", "start", "pause", "resume", "stop"; others may come with imported data. */
  kind: string;
  /** UTC milliseconds. */
  atUtc: number;
  /** USD. */
  amount?: number;
  params?: Record<string, unknown>;
  position?: { id?: number | string; symbol?: string; direction?: string; pnlUsd?: number };
  realizedPnl?: number;
  /** What the market stood at when a bot on this device was stopped. */
  price?: number;
  /** The bot traded on a connected trading account, so nothing about this is simulated. */
  onAccount?: true;
  simulation: true;
  storedLocally: true;
}

type NewSimEvent = Omit<SimEvent, "simulation" | "storedLocally">;

const readPosition = recordReader(
  {},
  {
    id: optional((value) => asText(value) ?? asNumber(value)),
    symbol: optional(asText),
    direction: optional(asText),
    pnlUsd: optional(asNumber),
  },
);

const readEvent: (value: unknown) => SimEvent | null = recordReader(
  {
    id: asText,
    botId: asText,
    kind: asText,
    atUtc: asMilliseconds,
    simulation: oneOf([true]),
    storedLocally: oneOf([true]),
  },
  {
    amount: optional(asNumber),
    params: optional(asRecord),
    position: optional(readPosition),
    realizedPnl: optional(asNumber),
    price: optional(asPositive),
    onAccount: optional(oneOf([true])),
  },
);

export const simJournal = storedJson(SIM_JOURNAL_KEY, orElse(listOf(readEvent), []));

/** The journal of bot actions, newest first. */
export const readSimJournal = simJournal.get;

/** Adds an event, or gives the one it repeats. */
export function appendSimEvent(event: NewSimEvent): SimEvent {
  const journal = readSimJournal();
  const known =
    journal.find((entry) => entry.id === event.id) ?? journal.find((entry) => isTwin(entry, event));
  if (known) return known;
  const added: SimEvent = { ...event, simulation: true, storedLocally: true };
  simJournal.set([added, ...journal].slice(0, MAX_EVENTS));
  announceNotices();
  return added;
}

/** Notes what the market stood at, where that wasn't known at the event. */
export function addEventPrice(id: string, price: number): void {
  simJournal.set(readSimJournal().map((entry) => (entry.id === id ? { ...entry, price } : entry)));
}

/**
 * Takes a bot's events out of the future, where a clock that was ahead has put them: by as much as the
 * phone's is ahead, or back to `sinceMs` where that can't have been it.
 */
export function dateBackEvents(botId: string, sinceMs: number): void {
  const nowMs = siteNow();
  const phoneAheadMs = Date.now() - nowMs;
  const isAhead = (entry: SimEvent) => entry.botId === botId && entry.atUtc > nowMs;
  const journal = readSimJournal();
  if (!journal.some(isAhead)) return;
  const dateBack = (entry: SimEvent) => {
    const meantMs = entry.atUtc - phoneAheadMs;
    return { ...entry, atUtc: meantMs > sinceMs && meantMs <= nowMs ? meantMs : sinceMs };
  };
  simJournal.set(journal.map((entry) => (isAhead(entry) ? dateBack(entry) : entry)));
}

function isTwin(entry: SimEvent, event: NewSimEvent): boolean {
  return (
    entry.botId === event.botId &&
    entry.kind === event.kind &&
    (entry.position?.id ?? "") === (event.position?.id ?? "") &&
    entry.amount === event.amount &&
    Math.abs(entry.atUtc - event.atUtc) < TWIN_MS
  );
}
