import type { BotInstance } from "../botRecords";
import { useBotSimulation } from "./useBotSimulation";

interface BotRunsProps {
  bots: BotInstance[];
  /** Steps new bars as they close, not only those there are at first. */
  poll?: boolean;
}

/** Keeps the results of bots current. It draws nothing, so that a price redraws only the figures. */
export function BotRuns({ bots, poll }: BotRunsProps) {
  return bots.map((bot) => <BotRun key={bot.id} bot={bot} poll={poll} />);
}

function BotRun({ bot, poll }: { bot: BotInstance; poll?: boolean }) {
  useBotSimulation(bot, { poll });
  return null;
}
