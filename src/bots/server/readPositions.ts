import type { SimPosition } from "../../engine/simulation/sumUp";
import { asNumber, asRecord, asSeconds, asText, readEach } from "../../platform/fields";
import { oneOf, recordReader } from "../../platform/recordReader";

/** Open positions as the bot server sends them: beside the list, the price that values them all. */
export function readPositions(value: unknown): SimPosition[] {
  const sent = asRecord(value);
  const markPrice = asNumber(sent?.markPrice);
  return readEach(sent?.positions, readPosition).map(({ side, entry, ...position }) => ({
    ...position,
    direction: side,
    entryPrice: entry,
    markPrice: markPrice ?? entry,
  }));
}

const readPosition = recordReader({
  id: (value) => asNumber(value) ?? asText(value),
  side: oneOf(["long", "short"]),
  qty: asNumber,
  entry: asNumber,
  openedUtc: asSeconds,
  pnlUsd: asNumber,
});
