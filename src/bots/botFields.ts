import type { EngineParams } from "../engine/catalog";
import { asNumber, asPositive, asRecord, asText } from "../platform/fields";
import { optional } from "../platform/recordReader";

/** Readers for the fields that device bots and bot-server bots share. */

export function readParams(value: unknown): EngineParams {
  const numbers = Object.entries(asRecord(value) ?? {}).filter(
    ([, entry]) => asNumber(entry) !== null,
  );
  return Object.fromEntries(numbers) as EngineParams;
}

/** A spread counts only above 0. */
export const readSpread = optional(asPositive);

/** A time as text that is sure to read as a date. */
export function readTimeText(value: unknown): string {
  const text = asText(value);
  return text !== null && !Number.isNaN(Date.parse(text)) ? text : new Date(0).toISOString();
}
