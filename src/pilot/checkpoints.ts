import { isInGrid } from "../engine/grid";
import type { PilotGuards, PilotRhythm, PilotSession, PilotStopReason } from "./pilotSession";

/** What a run was before a bar was traded. */
interface BeforeBar {
  /** Whatever the bar opened is numbered from here. */
  nextId: number;
  tradeCount: number;
  price: number;
  equity: number;
}

/** Why a run has to stop after the bar that it has just traded, or null. */
export function checkpointAfter(session: PilotSession, before: BeforeBar): PilotStopReason | null {
  const { engine, state, baseQuote, mark, rhythm, guards, lastEquity: equity } = session;
  const price = state.last ?? before.price;
  const target = baseQuote * (1 + guards.takeProfitPct / 100);
  if (isBeyondLossLimit(session)) return "stopLoss";
  if (guards.takeProfitPct > 0 && before.equity < target && equity >= target) return "takeProfit";
  if (rhythm.drawdownPct > 0 && equity <= mark.equity * (1 - rhythm.drawdownPct / 100)) {
    return "drawdown";
  }
  if (rhythm.onRangeExit && engine === "grid") {
    if (isInGrid(state, before.price) && !isInGrid(state, price)) return "rangeExit";
  } else if (rhythm.onRangeExit && rhythm.movePct > 0) {
    if (Math.abs(price / mark.price - 1) * 100 >= rhythm.movePct) return "move";
  }
  if (rhythm.onPositionOpened && state.lots.some(({ id }) => id >= before.nextId)) {
    return "positionOpened";
  }
  if (rhythm.onTradeClosed && state.tradeCount > before.tradeCount) return "tradeClosed";
  if (rhythm.gainPct > 0 && equity >= mark.equity * (1 + rhythm.gainPct / 100)) return "gain";
  if (rhythm.everyBars > 0 && mark.bars >= rhythm.everyBars) return "bars";
  return null;
}

export function isBeyondLossLimit({ baseQuote, guards, lastEquity }: PilotSession): boolean {
  return guards.stopLossPct > 0 && lastEquity <= baseQuote * (1 - guards.stopLossPct / 100);
}

/** A rhythm or limits for a run to keep. What is no number is off: it couldn't be stored. */
export function copyStopSettings<Settings extends PilotRhythm | PilotGuards>(
  settings: Settings,
): Settings {
  const kept = Object.entries(settings).map(([name, value]) => [
    name,
    typeof value === "number" && !Number.isFinite(value) ? 0 : value,
  ]);
  return Object.fromEntries(kept);
}
