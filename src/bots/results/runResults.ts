import { createStore, useStore, useStoreValue } from "../../platform/stores/createStore";
import type { BotInstance } from "../botRecords";

/** What a bot's simulation came to. */
export interface RunResult extends Pick<BotInstance, "simulatedPnl" | "simulatedPositions"> {
  /** Its positions are valued at the live price. */
  isLive?: boolean;
}

/** By bot id. */
export type RunResults = Readonly<Record<string, RunResult>>;

/**
 * What the runs of this device's bots came to last, another with every price. The bots themselves stay
 * as they are meanwhile: they hold what was saved when they were read, or what the bot server says.
 */
export const runResults = createStore<RunResults>({});

/** A bot's latest result; null while its server hasn't computed one. */
export function resultOf(bot: BotInstance, results: RunResults): RunResult | null {
  return results[bot.id] ?? (bot.pnlPending ? null : bot);
}

export function useRunResult(bot: BotInstance): RunResult | null {
  return useStoreValue(runResults, (results) => resultOf(bot, results));
}

/** For sums and rankings: redraws with every price that changes a bot's result. */
export function useRunResults(): RunResults {
  return useStore(runResults);
}
