import { contractOf } from "../../market/symbols";
import { roundTo } from "../../platform/roundTo";
import { type BotInstance, type BotPosition, isOnAccount } from "../botRecords";
import { type RunResults, resultOf, runResults } from "./runResults";

/** A position as long as no price changes: its age is for whoever shows it. */
export type OpenPosition = Omit<BotPosition, "openedAtSeconds">;

/** The open positions of several bots, bot after bot. A stopped one has none to tell of. */
export function openPositions(bots: BotInstance[], results: RunResults): OpenPosition[] {
  return bots
    .filter((bot) => bot.status !== "stopped" && !isOnAccount(bot))
    .flatMap((bot) => botPositions(bot, results));
}

export function botPositions(bot: BotInstance, results = runResults.get()): OpenPosition[] {
  const { lotSize } = contractOf(bot.symbol);
  const positions = resultOf(bot, results)?.simulatedPositions ?? [];
  return positions.map((position) => {
    const { direction, entryPrice, markPrice, openedUtc } = position;
    const gain = direction === "long" ? markPrice - entryPrice : entryPrice - markPrice;
    return {
      ...position,
      id: `${bot.id}-sim-${position.id}`,
      botId: bot.id,
      botName: bot.name,
      symbol: bot.symbol,
      contractSize: lotSize,
      lots: position.qty / lotSize,
      pnlPct: entryPrice > 0 ? roundTo((gain / entryPrice) * 100, 2) : 0,
      openedAt: new Date(openedUtc * 1000).toISOString(),
    };
  });
}
