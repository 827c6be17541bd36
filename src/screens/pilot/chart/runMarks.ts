import { gridLevels } from "../../../engine/grid";
import type { PositionSide } from "../../../engine/state";
import type { PriceBar } from "../../../market/bars/candle";
import type { PilotSession } from "../../../pilot/pilotSession";

const SHOWN_BARS = 160;

/** The newest bars that a run has traded or seen before, as many as a chart can show. */
export function reachedBars({ state }: PilotSession, bars: readonly PriceBar[]): PriceBar[] {
  const last = state.lastBarTime ?? 0;
  return bars.filter(({ time }) => time <= last).slice(-SHOWN_BARS);
}

/** Whether a run stands before all bars that are loaded, as after a long absence. */
export function isLeftBehind({ state }: PilotSession, [oldest]: readonly PriceBar[]): boolean {
  return oldest !== undefined && state.lastBarTime !== null && state.lastBarTime < oldest.time;
}

/** What an engine holds and plans, and where its run stopped, to be drawn over bars. */
interface RunMarks {
  /** A grid's prices, ascending. */
  levels: number[];
  /** Orders that would open or enlarge a position. */
  buys: number[];
  stops: number[];
  targets: number[];
  /** `bar` is the index of the bar in which it opened, or of the first one drawn. */
  positions: { side: PositionSide; price: number; bar: number }[];
  /** Indexes of the bars after which the run stopped. */
  checkpoints: number[];
}

export function runMarks(session: PilotSession, bars: readonly PriceBar[]): RunMarks {
  const { state, log, barSeconds } = session;
  const barEndingAt = (time: number) => bars.findIndex((bar) => bar.time + barSeconds === time);
  const pricesOf = (isMeant: (order: (typeof state.orders)[number]) => boolean) =>
    state.orders.filter(isMeant).map(({ price }) => price);
  return {
    levels: gridLevels(state) ?? [],
    buys: pricesOf(({ tag }) => tag === "grid-buy" || tag === "safety"),
    stops: pricesOf(({ kind }) => kind === "stop"),
    targets: pricesOf(({ tag }) => tag === "tp"),
    positions: state.lots.map(({ side, entry, opened }) => ({
      side,
      price: entry,
      bar: Math.max(0, barEndingAt(opened)),
    })),
    checkpoints: log
      .filter(({ kind }) => kind === "checkpoint")
      .map(({ time }) => barEndingAt(time))
      .filter((bar) => bar >= 0),
  };
}

/** How many times the bars' own span a grid may lie away and still be brought into view. */
const NEAR_SPANS = 1.5;

/** The prices that the chart has to show beside the bars. Far buys would only flatten these. */
export function pricesInView(marks: RunMarks, bars: readonly PriceBar[]): number[] {
  const { levels, stops, targets, positions } = marks;
  const highest = Math.max(...bars.map(({ high }) => high));
  const lowest = Math.min(...bars.map(({ low }) => low));
  const reach = NEAR_SPANS * (highest - lowest);
  const edges = [...levels.slice(0, 1), ...levels.slice(-1)];
  return [
    ...stops,
    ...targets,
    ...positions.map(({ price }) => price),
    ...edges.filter((price) => Math.abs(price - (highest + lowest) / 2) <= reach),
  ];
}
