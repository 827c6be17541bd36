import { useEffect, useEffectEvent, useRef, useState } from "react";
import { type BotInstance, isServerBotId } from "../bots/botRecords";
import { DeviceBotRun } from "../bots/device/DeviceBotRun";
import { type BotSimulationState, IDLE_SIMULATION } from "../bots/results/botSimulationState";
import { followServerBot } from "../bots/server/followServerBot";
import { LIVE_SOURCE } from "../market/marketState";
import { livePrice } from "../market/quote";
import { createStore, useStore } from "../platform/stores/createStore";
import { useDataValue } from "./useData";

/**
 * A bot's simulation, kept current at every price and with every bar. Only with `poll` a bot-server
 * bot's detail is read; without it such a bot stays "idle".
 */
export function useBotSimulation(
  bot: BotInstance | null,
  { poll = false } = {},
): BotSimulationState {
  const provider = useDataValue((data) => data.provider);
  const isLive = useDataValue((data) => data.marketState.source === LIVE_SOURCE);
  const price = useDataValue(({ quotes }) => livePrice(bot && quotes[bot.symbol]));
  // Only the yen crosses are converted through it.
  const usdJpy = useDataValue(
    ({ quotes }) => (bot?.symbol.endsWith("JPY") && quotes.USDJPY?.bid) || null,
  );
  const [state] = useState(() => createStore(IDLE_SIMULATION));
  const deviceRun = useRef<DeviceBotRun | null>(null);

  const follow = useEffectEvent(() => {
    if (!bot) return;
    if (isServerBotId(bot.id)) return poll ? followServerBot(bot.id, provider, state) : undefined;
    const market = { price, usdJpy };
    const run = new DeviceBotRun(bot, market, provider, state, deviceRun.current);
    deviceRun.current = run;
    return run.keepUp(isLive);
  });
  const runKey = bot && `${bot.id}:${bot.status}:${JSON.stringify(bot.params)}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them starts a new run.
  useEffect(() => follow(), [runKey, isLive, poll]);

  useEffect(() => deviceRun.current?.reprice({ price, usdJpy }), [price, usdJpy]);

  return useStore(state);
}
