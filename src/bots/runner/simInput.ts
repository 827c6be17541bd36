import type { BotInstance } from "../botRecords";
import type { SimBotInput } from "../simulation/simCheckpoint";

/** A bot as its simulation takes it. */
export function simInput(bot: BotInstance): SimBotInput {
  return {
    id: bot.id,
    engine: bot.strategyId,
    symbol: bot.symbol,
    params: bot.params,
    investmentUsd: bot.investment,
    createdAtMs: Date.parse(bot.createdAt),
    spread: bot.spread,
  };
}
