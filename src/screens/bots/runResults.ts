import type { BotInstance } from "../../bots/botRecords";

/** What the runs of this page's bots came to last, by bot id. */
export type RunResults = Readonly<Record<string, BotInstance["simulatedPnl"]>>;

/** A bot's latest result; null while its server hasn't computed one. */
export function resultOf(
  bot: BotInstance,
  results: RunResults,
): BotInstance["simulatedPnl"] | null {
  return results[bot.id] ?? (bot.pnlPending ? null : bot.simulatedPnl);
}

export function totalUsd(bots: BotInstance[], results: RunResults): number {
  return bots.reduce((sum, bot) => sum + (resultOf(bot, results)?.absolute ?? 0), 0);
}
