import type { BotEvent } from "../../engine/simulation/botTimeline";
import type { BotInstance, BotStatus } from "../botRecords";
import type { SimEvent } from "../journal/journal";

export const STATUS_AFTER: Record<BotEvent["kind"], BotStatus> = {
  start: "running",
  resume: "running",
  pause: "paused",
  stop: "stopped",
};

/** What brings a bot to a status. */
export const EVENT_FOR = {
  running: "resume",
  paused: "pause",
  stopped: "stop",
} as const satisfies Record<BotStatus, BotEvent["kind"]>;

export interface RunEvent extends BotEvent {
  /** Of a stop: what the market stood at. */
  price?: number;
}

/**
 * A bot's pauses, resumes and stop, oldest first. The journal keeps only the newest entries of all
 * bots: where its last word contradicts the bot's status, the status holds from `steppedMs` on, the
 * close of the last simulated bar.
 */
export function botEvents(bot: BotInstance, journal: SimEvent[], steppedMs: number): RunEvent[] {
  const events = journal
    .filter(({ botId, kind }) => botId === bot.id && kind in STATUS_AFTER)
    .map(({ kind, atUtc, price }) => ({ kind: kind as BotEvent["kind"], atMs: atUtc, price }))
    // Events of one time keep their order, and the journal has the newest first.
    .reverse()
    .sort((a, b) => a.atMs - b.atMs);
  const last = events.at(-1);
  if (bot.status === (last ? STATUS_AFTER[last.kind] : "running")) return events;
  const settled = events.filter((event) => event.atMs <= steppedMs);
  return [...settled, { kind: EVENT_FOR[bot.status], atMs: steppedMs }];
}
