import { useEffect, useReducer, useState } from "react";
import { useDataValue } from "../data/useData";
import { onAppEvent } from "../platform/appEvents";
import { keepEqual } from "../platform/keepEqual";
import type { BotInstance } from "./botRecords";
import { type BotsReader, readSimulatedBots } from "./botsService";
import { BOTS_CHANGED_EVENT } from "./server/ServerBots";

type ReadBots = (provider: BotsReader) => BotInstance[];

/** The user's bots as a list needs them, and a way to read them at once after a change. */
export function useBots(list: ReadBots = readSimulatedBots): {
  bots: BotInstance[];
  readAgain: () => void;
} {
  const [read] = useState(() => createBotsReader(list));
  const [, readAgain] = useReducer((reads: number) => reads + 1, 0);
  useEffect(() => onAppEvent(BOTS_CHANGED_EVENT, readAgain), []);
  return { bots: useDataValue(read), readAgain };
}

/**
 * Every price changes the figures of the bots that run on this device. The list stays the same all
 * the while: whoever shows such a figure follows the bot's run.
 */
export function createBotsReader(list: ReadBots = readSimulatedBots): ReadBots {
  let bots: BotInstance[] = [];
  let lasting = bots;
  return (provider) => {
    const latest = list(provider);
    const kept = keepEqual(lasting, latest.map(withoutRun));
    if (kept !== lasting) [bots, lasting] = [latest, kept];
    return bots;
  };
}

function withoutRun(bot: BotInstance): BotInstance {
  if (bot.runsOn === "server") return bot;
  return { ...bot, simulatedPnl: { absolute: 0, percent: 0 }, simulatedPositions: [] };
}
