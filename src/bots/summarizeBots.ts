import type { BotInstance, BotStatus } from "./botRecords";

/** Several bots taken together, USD. */
export interface BotsSummary extends Record<BotStatus, number> {
  total: number;
  capital: number;
  pnlUsd: number;
  /** Of the capital; null without any. */
  pnlPct: number | null;
}

export function summarizeBots(bots: BotInstance[]): BotsSummary {
  const count = (status: BotStatus) => bots.filter((bot) => bot.status === status).length;
  const sum = (figure: (bot: BotInstance) => number) =>
    bots.reduce((total, bot) => total + figure(bot), 0);
  const capital = sum((bot) => Math.max(0, bot.allocatedCapital));
  const pnlUsd = sum((bot) => bot.simulatedPnl.absolute);
  return {
    total: bots.length,
    running: count("running"),
    paused: count("paused"),
    stopped: count("stopped"),
    capital,
    pnlUsd,
    pnlPct: capital > 0 ? (pnlUsd / capital) * 100 : null,
  };
}
