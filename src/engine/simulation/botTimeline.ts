import { type ClockOffset, utcMsToBroker } from "../../market/clock/brokerClock";

export interface BotEvent {
  kind: "pause" | "resume" | "stop" | "start";
  atMs: number;
}

/** When a bot was told to pause, resume and stop, on the broker's clock. */
export interface BotTimeline {
  stopAt: number | null;
  isPausedAt(brokerSec: number): boolean;
}

export function botTimeline(events: BotEvent[], offset: ClockOffset): BotTimeline {
  // The broker's clock has one hour twice when New York's is put back.
  const ordered = [...events]
    .sort((a, b) => a.atMs - b.atMs)
    .map(({ kind, atMs }) => ({ kind, at: utcMsToBroker(atMs, offset) }));
  const switches = ordered.filter(({ kind }) => kind !== "stop");
  return {
    stopAt: ordered.find(({ kind }) => kind === "stop")?.at ?? null,
    isPausedAt(brokerSec) {
      let paused = false;
      for (const { kind, at } of switches) {
        if (at > brokerSec) break;
        paused = kind === "pause";
      }
      return paused;
    },
  };
}
