import { useEffect, useReducer, useState } from "react";
import { type BotInstance, isOnAccount } from "../bots/botRecords";
import type { LiveTradingProvider } from "../bots/LiveTradingProvider";
import { BOTS_CHANGED_EVENT } from "../bots/server/ServerBotList";
import { onAppEvent } from "../platform/appEvents";
import { keepEqual } from "../platform/keepEqual";
import { useDataValue } from "./useData";

type ReadBots = (provider: Pick<LiveTradingProvider, "getBots">) => BotInstance[];

const readBots: ReadBots = (provider) => provider.getBots();

/** The bots on simulated money: those for every list and sum that is called simulated. */
export const readPaperBots: ReadBots = (provider) =>
  provider.getBots().filter((bot) => !isOnAccount(bot));

/**
 * The user's bots, the same list until one of them changes, and a way to read them at once after a
 * change. Their results follow the price: see `useRunResult`.
 */
export function useBots(list = readBots): { bots: BotInstance[]; readAgain: () => void } {
  const [read] = useState(() => createBotsReader(list));
  const [, readAgain] = useReducer((reads: number) => reads + 1, 0);
  useEffect(() => onAppEvent(BOTS_CHANGED_EVENT, readAgain), []);
  return { bots: useDataValue(({ provider }) => read(provider)), readAgain };
}

function createBotsReader(list: ReadBots): ReadBots {
  let bots: BotInstance[] = [];
  return (provider) => {
    bots = keepEqual(bots, list(provider));
    return bots;
  };
}
