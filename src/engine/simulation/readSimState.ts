import type { Fields } from "../../platform/fields";
import { createSimState, type EngineMemory, type SimState } from "../state";

/** One of each entry that a simulation's lists may hold. */
const STATE: SimState = {
  ...createSimState({ engine: "grid", params: {}, investmentQuote: 1, symbol: "" }),
  lots: [{ id: 1, side: "long", qty: 1, entry: 1, opened: 1, entryFee: 1 }],
  orders: [
    { id: 1, kind: "limit", side: "buy", price: 1, qty: 1, reduceOnly: false, tag: "grid-buy" },
  ],
  trades: [{ side: "long", opened: 1, closed: 1, entry: 1, exit: 1, qty: 1, pnlQuote: 1 }],
  fills: [{ time: 1, side: "buy", price: 1, qty: 1, tag: "" }],
  equity: [[1, 1]],
};

const MEMORY: Required<EngineMemory> = {
  levels: [1],
  slotNotional: 1,
  baseNotional: 1,
  safetyNotional: 1,
  phase: "idle",
  safetyIds: [1],
  tpId: null,
  closes: [1],
  trs: [1],
  prevClose: 1,
  prevDiff: null,
  highs: [1],
  lows: [1],
};

/** No figure of a simulation comes near it, and every date can hold it in seconds. */
const LARGEST = 1e12;

/** A stored simulation, or null when any part of it is damaged. */
export function readSimState(value: unknown): SimState | null {
  if (!isLike(value, STATE)) return null;
  const state = value as SimState;
  return isLike({ ...MEMORY, ...state.memory }, MEMORY) ? state : null;
}

/**
 * Whether a value has all that a sample has, each of its kind. A sample's null stands for a number
 * or null, its list of one entry for any number of them, its empty list for an empty one.
 */
function isLike(value: unknown, sample: unknown): boolean {
  if (sample === null) return value === null || isFigure(value);
  if (typeof sample === "number") return isFigure(value);
  if (typeof sample !== "object") return typeof value === typeof sample;
  if (typeof value !== "object" || value === null) return false;
  if (Array.isArray(sample) !== Array.isArray(value)) return false;
  if (Array.isArray(value) && Array.isArray(sample) && sample.length < 2) {
    return value.every((entry) => sample.length === 1 && isLike(entry, sample[0]));
  }
  return Object.entries(sample).every(([name, part]) => isLike((value as Fields)[name], part));
}

function isFigure(value: unknown): boolean {
  return typeof value === "number" && Math.abs(value) <= LARGEST;
}
