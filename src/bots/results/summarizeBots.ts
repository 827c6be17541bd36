import { roundTo } from "../../platform/roundTo";
import { formatSignedCurrency, formatSignedPct } from "../../ui/format";
import type { BotInstance, BotStatus } from "../botRecords";
import { type RunResults, resultOf } from "./runResults";

/** Several bots taken together, USD. Results are rounded as they are written, so that no sign lies. */
interface BotsSummary extends Record<BotStatus, number> {
  total: number;
  capital: number;
  pnlUsd: number;
  /** Of the capital; null without any. */
  pnlPct: number | null;
}

export function summarizeBots(bots: BotInstance[], results: RunResults): BotsSummary {
  const count = (status: BotStatus) => bots.filter((bot) => bot.status === status).length;
  const sum = (figure: (bot: BotInstance) => number) =>
    bots.reduce((total, bot) => total + figure(bot), 0);
  const capital = sum((bot) => Math.max(0, bot.allocatedCapital));
  const pnl = sum((bot) => resultOf(bot, results)?.simulatedPnl.absolute ?? 0);
  return {
    total: bots.length,
    running: count("running"),
    paused: count("paused"),
    stopped: count("stopped"),
    capital,
    // A tiny loss is none, not a negative one.
    pnlUsd: roundTo(pnl, 2) + 0,
    pnlPct: capital > 0 ? roundTo((pnl / capital) * 100, 2) : null,
  };
}

/** "+$8.30 (+0.55%)". */
export function pnlText({ pnlUsd, pnlPct }: BotsSummary, locale: string): string {
  const share = pnlPct === null ? "" : ` (${formatSignedPct(pnlPct)})`;
  return formatSignedCurrency(pnlUsd, "USD", locale) + share;
}
