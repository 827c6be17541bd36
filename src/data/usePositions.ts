import { useState } from "react";
import { type BotInstance, type BotsServiceStatus, isOnAccount } from "../bots/botRecords";
import { openPositions } from "../bots/results/botPositions";
import { type RunResults, useRunResults } from "../bots/results/runResults";
import { useBots } from "./useBots";
import { serverBotsOutOfSight, useBotsService } from "./useBotsService";

/**
 * The open positions of the user's bots on simulated money, the same list until one of them changes.
 * They move with the prices while `BotRuns` is drawn with `runs`.
 */
export function usePositions() {
  const service = useBotsService();
  const { bots } = useBots();
  const results = useRunResults();
  const [unavailable, setUnavailable] = useState<readonly string[]>([]);
  const active = bots.filter(({ status }) => status !== "stopped");
  const onPaper = active.filter((bot) => !isOnAccount(bot));
  const onDevice = onPaper.filter(({ runsOn }) => runsOn !== "server");
  const positions = openPositions(onPaper, results);
  const outOfSight = serverBotsOutOfSight(service);

  return {
    positions,
    state: positionsState({ bots: onPaper, held: positions.length, service, results, unavailable }),
    /** More may come before those that are there. */
    isChecking: service.mode === "checking",
    /** Some are valued at the last bar's close, not at the live price. */
    hasOldPrices: onDevice.some(({ id }) => {
      const run = results[id];
      return run && !run.isLive && run.simulatedPositions.length > 0;
    }),
    /** Bots that trade on a connected account hold theirs there. */
    hasOthers: active.length > onPaper.length,
    /** Why bots on the bot server may be missing. */
    outOfSight,
    runs: {
      bots: onDevice,
      onUnavailable: (id: string) => setUnavailable((ids) => [...new Set([...ids, id])]),
    },
  };
}

interface Reading {
  /** Those that may hold positions. */
  bots: BotInstance[];
  /** How many they hold, as far as is known. */
  held: number;
  service: BotsServiceStatus;
  results: RunResults;
  /** The bots that can't be run now. */
  unavailable: readonly string[];
}

/** Whether all positions are known: they are once every bot has told of its own. */
export function positionsState(reading: Reading): "awaited" | "known" | "outOfSight" | "lacksBars" {
  const { bots, held, service, results, unavailable } = reading;
  if (service.mode === "checking" && (service.awaitedBots > 0 || held === 0)) return "awaited";
  // One whose very first run fails on the bot server has opened nothing.
  const silent = bots.filter(({ id, runsOn, pnlPending, server }) =>
    runsOn === "server" ? pnlPending && server?.health !== "error" : !results[id],
  );
  if (silent.length > 0) {
    return silent.every(({ id }) => unavailable.includes(id)) ? "lacksBars" : "awaited";
  }
  return held === 0 && serverBotsOutOfSight(service) ? "outOfSight" : "known";
}
