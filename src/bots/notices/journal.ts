import { asMilliseconds, asNumber, asRecord, asText, readEach } from "../../platform/fields";
import { storedJson } from "../../platform/storedJson";
import { announceNotices } from "./announceNotices";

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
  atUtc: number;
  /** USD. */
  amount?: number;
  params?: Record<string, unknown>;
  position?: { id?: number | string; symbol?: string; direction?: string; pnlUsd?: number };
  realizedPnl?: number;
  simulation: true;
  storedLocally: true;
}

export type NewSimEvent = Omit<SimEvent, "simulation" | "storedLocally">;

export const simJournal = storedJson(SIM_JOURNAL_KEY, (value) => readEach(value, readEvent));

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

function isTwin(entry: SimEvent, event: NewSimEvent): boolean {
  return (
    entry.botId === event.botId &&
    entry.kind === event.kind &&
    (entry.position?.id ?? "") === (event.position?.id ?? "") &&
    entry.amount === event.amount &&
    Math.abs(entry.atUtc - event.atUtc) < TWIN_MS
  );
}

function readEvent(value: unknown): SimEvent | null {
  const entry = asRecord(value);
  const id = asText(entry?.id);
  const botId = asText(entry?.botId);
  const kind = asText(entry?.kind);
  const atUtc = asMilliseconds(entry?.atUtc);
  if (entry?.simulation !== true || entry.storedLocally !== true) return null;
  if (id === null || botId === null || kind === null || atUtc === null) return null;
  return {
    id,
    botId,
    kind,
    atUtc,
    amount: asNumber(entry.amount) ?? undefined,
    params: asRecord(entry.params) ?? undefined,
    position: readPosition(entry.position),
    realizedPnl: asNumber(entry.realizedPnl) ?? undefined,
    simulation: true,
    storedLocally: true,
  };
}

function readPosition(value: unknown): SimEvent["position"] {
  const position = asRecord(value);
  if (!position) return undefined;
  return {
    id: asText(position.id) ?? asNumber(position.id) ?? undefined,
    symbol: asText(position.symbol) ?? undefined,
    direction: asText(position.direction) ?? undefined,
    pnlUsd: asNumber(position.pnlUsd) ?? undefined,
  };
}
