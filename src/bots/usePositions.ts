import { type OpenPosition, openPositions } from "./botPositions";
import { readPaperBots } from "./botsService";
import { useRunResults } from "./runResults";
import { useBots } from "./useBots";

/**
 * The open positions of the user's bots on simulated money, the same list until one of them changes.
 * They move with the prices while the bots' runs are kept up: see `BotRuns`.
 */
export function usePositions(): OpenPosition[] {
  const { bots } = useBots(readPaperBots);
  return openPositions(bots, useRunResults());
}
