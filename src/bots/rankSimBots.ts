import { byText, highestFirst, inTurn, lowestFirst } from "../platform/sorting";
import type { BotInstance } from "./botRecords";

const botOrder = inTurn<BotInstance>(
  lowestFirst((bot) => (bot.pnlPending ? 1 : 0)),
  highestFirst((bot) => bot.simulatedPnl.percent),
  highestFirst((bot) => bot.simulatedPnl.absolute),
  byText((bot) => bot.id),
);

/** The user's bots by their result; those whose result is still to come go last. */
export function rankSimBots(bots: BotInstance[]): { bot: BotInstance; rank: number }[] {
  return [...bots].sort(botOrder).map((bot, index) => ({ bot, rank: index + 1 }));
}
