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
  const ordered = events
    .map(({ kind, atMs }) => ({ kind, atMs, at: utcMsToBroker(atMs, offset) }))
    .sort((a, b) => a.at - b.at || a.atMs - b.atMs);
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
