import { roundTo } from "../market/roundTo";
import type { BotInstance, BotPosition } from "./botRecords";

/** Units of a symbol in one lot. */
const CONTRACT_SIZES: Record<string, number> = {
  XAUUSD: 100,
  USOIL: 100,
  EURUSD: 100_000,
  GBPUSD: 100_000,
  USDJPY: 100_000,
  USDCHF: 100_000,
  AUDUSD: 100_000,
  USDCAD: 100_000,
  EURJPY: 100_000,
  GBPJPY: 100_000,
};

/** A bot's open positions as screens list them. */
export function botPositions(bot: BotInstance, nowMs: number): BotPosition[] {
  const contractSize = CONTRACT_SIZES[bot.symbol] ?? 100;
  return bot.simulatedPositions.map((position) => {
    const { direction, entryPrice, markPrice, openedUtc } = position;
    const gain = direction === "long" ? markPrice - entryPrice : entryPrice - markPrice;
    return {
      id: `${bot.id}-sim-${position.id}`,
      botId: bot.id,
      symbol: bot.symbol,
      direction,
      entryPrice,
      markPrice,
      contractSize,
      lots: position.qty / contractSize,
      pnlUsd: roundTo(position.pnlUsd, 2),
      pnlPct: entryPrice > 0 ? roundTo((gain / entryPrice) * 100, 2) : 0,
      openedAt: new Date(openedUtc * 1000).toISOString(),
      openedAtSeconds: Math.max(0, Math.floor(nowMs / 1000) - openedUtc),
    };
  });
}
