import { contractOf } from "../market/symbols";
import { roundTo } from "../platform/roundTo";
import type { BotInstance, BotPosition } from "./botRecords";

/** A bot's open positions as screens list them. */
export function botPositions(bot: BotInstance, nowMs: number): BotPosition[] {
  const { lotSize } = contractOf(bot.symbol);
  return bot.simulatedPositions.map((position) => {
    const { direction, entryPrice, markPrice, openedUtc } = position;
    const gain = direction === "long" ? markPrice - entryPrice : entryPrice - markPrice;
    return {
      ...position,
      id: `${bot.id}-sim-${position.id}`,
      botId: bot.id,
      symbol: bot.symbol,
      contractSize: lotSize,
      lots: position.qty / lotSize,
      pnlUsd: roundTo(position.pnlUsd, 2),
      pnlPct: entryPrice > 0 ? roundTo((gain / entryPrice) * 100, 2) : 0,
      openedAt: new Date(openedUtc * 1000).toISOString(),
      openedAtSeconds: Math.max(0, Math.floor(nowMs / 1000) - openedUtc),
    };
  });
}
