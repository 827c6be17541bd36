import { useEffect, useEffectEvent } from "react";
import type { BotInstance } from "../bots/botRecords";
import { useBotSimulation } from "./useBotSimulation";

interface BotRunsProps {
  bots: BotInstance[];
  /** Hears when a bot can't be run, as without its bars. */
  onUnavailable?(id: string): void;
}

/** Keeps the results of bots current. It draws nothing, so that a price redraws only the figures. */
export function BotRuns({ bots, onUnavailable }: BotRunsProps) {
  return bots.map((bot) => <SimRefresh key={bot.id} bot={bot} onUnavailable={onUnavailable} />);
}

function SimRefresh({ bot, onUnavailable }: Omit<BotRunsProps, "bots"> & { bot: BotInstance }) {
  const { status } = useBotSimulation(bot);
  const tell = useEffectEvent(() => onUnavailable?.(bot.id));
  useEffect(() => {
    if (status === "unavailable") tell();
  }, [status]);
  return null;
}
