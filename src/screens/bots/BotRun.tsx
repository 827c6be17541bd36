import { useEffect } from "react";
import type { BotInstance } from "../../bots/botRecords";
import { useBotSimulation } from "../../bots/runner/useBotSimulation";
import type { Store } from "../../platform/createStore";
import type { RunResults } from "./runResults";

interface BotRunProps {
  bot: BotInstance;
  results: Store<RunResults>;
}

/** Keeps a bot's result current. It draws nothing, so that a price redraws only the figures. */
export function BotRun({ bot, results }: BotRunProps) {
  const { summary } = useBotSimulation(bot);
  useEffect(() => {
    if (!summary) return;
    const { cumulativeUsd: absolute, cumulativePct: percent } = summary;
    results.set({ ...results.get(), [bot.id]: { absolute, percent } });
  }, [bot.id, results, summary]);
  return null;
}
