import { byText, highestFirst, inTurn } from "../../platform/sorting";
import type { BotInstance } from "../botRecords";
import { type RunResults, resultOf } from "./runResults";

/** The user's bots by their result; those whose result is still to come go last. */
export function rankSimBots(
  bots: BotInstance[],
  results: RunResults,
): { bot: BotInstance; rank: number }[] {
  const pnlOf = (bot: BotInstance) => resultOf(bot, results)?.simulatedPnl;
  const order = inTurn<BotInstance>(
    highestFirst((bot) => pnlOf(bot)?.percent),
    highestFirst((bot) => pnlOf(bot)?.absolute),
    byText((bot) => bot.id),
  );
  return [...bots].sort(order).map((bot, index) => ({ bot, rank: index + 1 }));
}
