import { asNumber, asRecord, asText, readEach } from "../platform/fields";
import { oneOf, recordReader } from "../platform/recordReader";
import { readSeconds } from "./botFields";
import type { SimPosition } from "./botRecords";
import type { SummaryPosition } from "./simulation/simSummary";

/** Open positions as a simulation and the bot server give them. */
export interface MarkedPositions {
  /** What they are valued at; null for their entry prices. */
  markPrice: number | null;
  positions: SummaryPosition[];
}

export function readMarkedPositions(value: unknown): MarkedPositions {
  const held = asRecord(value);
  return {
    markPrice: asNumber(held?.markPrice),
    positions: readEach(held?.positions, readPosition),
  };
}

const readPosition = recordReader({
  id: (value) => asNumber(value) ?? asText(value),
  side: oneOf(["long", "short"]),
  qty: asNumber,
  entry: asNumber,
  openedUtc: readSeconds,
  pnlUsd: asNumber,
});

export function toSimPositions({ markPrice, positions }: MarkedPositions): SimPosition[] {
  return positions.map(({ side, entry, ...position }) => ({
    ...position,
    direction: side,
    entryPrice: entry,
    markPrice: markPrice ?? entry,
  }));
}

export function toMarkedPositions(positions: SimPosition[]): MarkedPositions {
  return {
    markPrice: positions[0]?.markPrice ?? null,
    positions: positions.map(({ id, direction, qty, entryPrice, openedUtc, pnlUsd }) => ({
      id,
      side: direction,
      qty,
      entry: entryPrice,
      openedUtc,
      pnlUsd,
    })),
  };
}
