import { asFlag, asList, asNumber, asRecord, asText, type Fields } from "../platform/fields";
import { oneOf, orElse, tolerantReader } from "../platform/recordReader";
import { CANDLE_TIMEFRAMES, type CandleTimeframe } from "./bars/timeframes";
import {
  CAPABILITY_STATUSES,
  type Capability,
  CHART_RANGES,
  type ChartRange,
  RANGE_DEFINITIONS,
  type RangeCapability,
  TIMEFRAME_DEFINITIONS,
  type TimeframeCapability,
} from "./ranges";

/** How much history the site has for a symbol. */
export interface Availability {
  timeframes: TimeframeCapability[];
  ranges: RangeCapability[];
  asOfUtc: number | null;
}

type AvailabilityCheck = Availability & ({ valid: true } | { valid: false; error: string });

/** The site's account of a symbol's history, or the first thing that is wrong with it. */
export function validateRemoteAvailabilityResponse(
  body: unknown,
  symbol: string,
): AvailabilityCheck {
  try {
    return { valid: true, ...readAvailability(asRecord(body) ?? {}, symbol) };
  } catch (error) {
    const nothing = { timeframes: [], ranges: [], asOfUtc: null };
    return { valid: false, error: (error as Error).message, ...nothing };
  }
}

function readAvailability(body: Fields, symbol: string): Availability {
  insist(body.ok === true, asText(body.error) || "response_not_ok");
  insist(body.symbol === symbol, `symbol_mismatch: expected ${symbol}, got ${body.symbol}`);
  const tfEntries = readEntries(body.timeframes, "timeframe", "tf", CANDLE_TIMEFRAMES);
  const rangeEntries = readEntries(body.ranges, "range", "range", CHART_RANGES);
  const byTimeframe = new Map(tfEntries.map(([tf, entry]) => [tf, readTimeframe(tf, entry)]));
  return {
    timeframes: [...byTimeframe.values()],
    ranges: rangeEntries.map(([range, entry]) => readRange(range, entry, byTimeframe)),
    asOfUtc: asNumber(body.asOfUtc),
  };
}

/** The entry of each expected name, in the expected order. */
function readEntries<T extends string>(
  value: unknown,
  kind: "timeframe" | "range",
  nameField: string,
  expected: readonly T[],
): [T, Fields][] {
  const list = asList(value);
  insist(list !== null, `${kind}s_not_array`);
  insist(
    list.length === expected.length,
    `${kind}s_count_mismatch: expected ${expected.length}, got ${list.length}`,
  );
  const byName = new Map<string, Fields>();
  for (const entry of list) {
    const fields = asRecord(entry);
    const name = asText(fields?.[nameField]);
    insist(fields !== null && name !== null, `invalid_${kind}_item_structure`);
    insist(!byName.has(name), `duplicate_${kind}: ${name}`);
    byName.set(name, fields);
  }
  return expected.map((name) => {
    const entry = byName.get(name);
    insist(entry !== undefined, `missing_expected_${kind}: ${name}`);
    return [name, entry];
  });
}

function readTimeframe(tf: CandleTimeframe, entry: Fields): TimeframeCapability {
  const row = readCapability(entry);
  const { exportedBars, sufficient, status } = row;
  const { minRequired } = TIMEFRAME_DEFINITIONS[tf];
  insist(
    (status === "available") === sufficient,
    `inconsistent_status_sufficient for tf ${tf}: status=${status}, sufficient=${sufficient}`,
  );
  insist(exportedBars !== null || !sufficient, `tf_${tf}_sufficient_with_unknown_count`);
  insist(
    exportedBars === null || sufficient === exportedBars >= minRequired,
    `inconsistent_tf_bars_sufficient for tf ${tf}: exported ${exportedBars}, ` +
      `minReq ${minRequired}, sufficient ${sufficient}`,
  );
  return { tf, ...row };
}

function readRange(
  range: ChartRange,
  entry: Fields,
  byTimeframe: Map<CandleTimeframe, TimeframeCapability>,
): RangeCapability {
  const { baseTf, barsRequired } = RANGE_DEFINITIONS[range];
  insist(
    entry.barsRequired === barsRequired,
    `altered_bars_required for range ${range}: expected ${barsRequired}, got ${entry.barsRequired}`,
  );
  insist(
    entry.baseTf === baseTf,
    `altered_base_tf for range ${range}: expected ${baseTf}, got ${entry.baseTf}`,
  );
  const row = readCapability(entry);
  const { exportedBars, barsAvailable, rawInsufficient, sufficient, status } = row;
  insist(
    (status === "available") === sufficient,
    `inconsistent_range_status_sufficient for range ${range}: ` +
      `status=${status}, sufficient=${sufficient}`,
  );
  insist(exportedBars !== null || !sufficient, `range_${range}_sufficient_with_unknown_count`);
  insist(
    exportedBars === null || sufficient === exportedBars >= barsRequired,
    `inconsistent_range_bars_sufficient for range ${range}: ` +
      `exported ${exportedBars}, required ${barsRequired}`,
  );
  const base = byTimeframe.get(baseTf);
  insist(
    exportedBars === base?.exportedBars,
    `range_${range}_base_tf_exported_bars_mismatch: ` +
      `range=${exportedBars}, baseTf=${base?.exportedBars}`,
  );
  insist(
    barsAvailable === base.barsAvailable,
    `range_${range}_base_tf_bars_available_mismatch: ` +
      `range=${barsAvailable}, baseTf=${base.barsAvailable}`,
  );
  insist(
    rawInsufficient === base.rawInsufficient,
    `range_${range}_base_tf_raw_insufficient_mismatch`,
  );
  insist(
    base.status !== "unavailable" || status !== "available",
    `range_${range}_available_while_base_tf_unavailable`,
  );
  return { range, baseTf, barsRequired, ...row };
}

const readCapability: (entry: Fields) => Capability = tolerantReader({
  barsAvailable: asCount,
  exportedBars: asCount,
  rawInsufficient: oneOf([true, false]),
  sufficient: asFlag,
  asOfUtc: asNumber,
  status: orElse(oneOf(CAPABILITY_STATUSES), "unknown"),
});

function asCount(value: unknown): number | null {
  const number = asNumber(value);
  return number !== null && number >= 0 ? Math.floor(number) : null;
}

function insist(holds: boolean, otherwise: string): asserts holds {
  if (!holds) throw new Error(otherwise);
}
