import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useDataValue } from "../../data/useData";
import { LIVE_SOURCE } from "../../market/marketState";
import type { Quote } from "../../market/quote";
import { createStore, useStore } from "../../platform/createStore";
import { onReturn } from "../../platform/onReturn";
import { repeat } from "../../platform/repeat";
import { type BotInstance, isServerBotId } from "../botRecords";
import { type BotSimulationState, IDLE_SIMULATION } from "./botSimulationState";
import { DeviceBotRun } from "./DeviceBotRun";
import { followServerBot } from "./followServerBot";

const RUN_MS = 60_000;
/** Until the next try when the site had no bars. */
const RETRY_MS = 15_000;

/**
 * A bot's simulation, kept current at every price. With `poll` new bars are stepped as they close
 * and a bot-server bot's detail is read; without it such a bot stays "idle".
 */
export function useBotSimulation(
  bot: BotInstance | null,
  { poll = false } = {},
): BotSimulationState {
  const provider = useDataValue((data) => data.provider);
  const isLive = useDataValue((data) => data.marketState.source === LIVE_SOURCE);
  const [state] = useState(() => createStore(IDLE_SIMULATION));
  const deviceRun = useRef<DeviceBotRun | null>(null);
  const price = useDataValue(({ quotes }) => freshBid(bot && quotes[bot.symbol]));
  // Only the yen crosses are converted through it.
  const usdJpy = useDataValue(
    ({ quotes }) => (bot?.symbol.endsWith("JPY") && quotes.USDJPY?.bid) || null,
  );

  const follow = useEffectEvent(() => {
    if (!bot) return;
    if (isServerBotId(bot.id)) return poll ? followServerBot(bot.id, provider, state) : undefined;
    const run = new DeviceBotRun(bot, { price, usdJpy }, provider, state);
    deviceRun.current = run;
    const keepUp = () =>
      repeat(async (signal) => {
        const isCurrent = await run.catchUp(isLive, signal);
        return isCurrent ? (poll ? RUN_MS : null) : RETRY_MS;
      });
    let stop = keepUp();
    const stopListening = onReturn(() => {
      stop();
      run.comeBack();
      stop = keepUp();
    });
    return () => {
      stopListening();
      stop();
      deviceRun.current = null;
    };
  });
  const runKey = bot && `${bot.id}:${bot.status}:${JSON.stringify(bot.params)}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them starts a new run.
  useEffect(() => follow(), [runKey, isLive, poll]);

  useEffect(() => deviceRun.current?.reprice({ price, usdJpy }), [price, usdJpy]);

  return useStore(state);
}

function freshBid(quote: Quote | null | undefined): number | null {
  return quote && !quote.stale && quote.bid > 0 ? quote.bid : null;
}
