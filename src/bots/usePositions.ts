import { useState } from "react";
import { openPositions } from "./botPositions";
import { useRunResults } from "./runResults";
import { readPaperBots, useBots } from "./useBots";
import { serverBotsOutOfSight, useBotsService } from "./useBotsService";

/**
 * The open positions of the user's bots on simulated money, the same list until one of them changes.
 * They move with the prices while `BotRuns` is drawn with `runs`.
 */
export function usePositions() {
  const service = useBotsService();
  const { bots } = useBots(readPaperBots);
  const results = useRunResults();
  const [lacksBars, setLacksBars] = useState(false);
  const positions = openPositions(bots, results);
  const onDevice = bots.filter((bot) => bot.runsOn !== "server" && bot.status !== "stopped");
  const outOfSight = serverBotsOutOfSight(service);

  /** That there are none is known only once every bot has told. */
  function state(): "awaited" | "known" | "outOfSight" | "lacksBars" {
    const mayBeMore = service.awaitedBots > 0 || positions.length === 0;
    if (service.mode === "checking" && mayBeMore) return "awaited";
    if (positions.length > 0) return "known";
    if (outOfSight) return "outOfSight";
    if (onDevice.every((bot) => results[bot.id])) return "known";
    return lacksBars ? "lacksBars" : "awaited";
  }

  return {
    positions,
    state: state(),
    /** Why bots on the bot server may be missing. */
    outOfSight,
    runs: { bots: onDevice, onUnavailable: () => setLacksBars(true) },
  };
}
