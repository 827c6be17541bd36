import { type StrategyBacktest, tierSummary } from "../../backtest/strategyBacktest";
import type { EngineId } from "../../engine/catalog";
import { CANONICAL_SYMBOLS } from "../../market/symbols";

/** The markets whose curves can be shown: those that the engine's balanced preset was run on. */
export function equityMarkets(backtest: StrategyBacktest, engine: EngineId): string[] {
  const tested = backtest.markets[engine].balanced.map((market) => market.symbol);
  return CANONICAL_SYMBOLS.filter((symbol) => tested.includes(symbol));
}

/** The one shown until the user picks another: the balanced preset's best. */
export function firstEquityMarket(
  backtest: StrategyBacktest,
  engine: EngineId,
): string | undefined {
  const markets = equityMarkets(backtest, engine);
  const best = tierSummary(backtest, engine, "balanced")?.best?.symbol;
  return markets.find((symbol) => symbol === best) ?? markets[0];
}
