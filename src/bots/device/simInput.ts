import type { SimBotInput } from "../../engine/simulation/simCheckpoint";
import type { BotInstance } from "../botRecords";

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
