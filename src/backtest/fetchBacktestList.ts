import { readSpread } from "../bots/botFields";
import { siteNow } from "../market/clock/siteNow";
import { asList, asRecord, asSeconds, asText, readEach } from "../platform/fields";
import { requestJson } from "../platform/requests/requestJson";
import { type BacktestRow, readBacktestRow } from "./backtestRow";
import type { BacktestDataset } from "./datasets";

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
const DAY_MS = 24 * HOUR_MS;

/** The site's daily backtest of every official preset on every market. */
export interface BacktestResultsList {
  /** Those with figures. */
  rows: BacktestRow[];
  /** No row lacks its figures; without one, sums of the others would pass for the whole. */
  isWhole: boolean;
  /** UTC seconds; 0 when the site gives no time. */
  generatedAtUtc: number;
  /** The site's latest refresh of the results failed. */
  stale: boolean;
  /** From a fixed file instead of the daily run. */
  sample: boolean;
  /** The site's backtest engine. */
  framework: string | null;
  /** What was charged as the spread of a symbol, in price units. */
  spreads: Record<string, { spread: number }>;
}

/** The daily backtest on a dataset's prices; null when the site has no usable one. */
export async function fetchBacktestList(
  dataset: BacktestDataset,
): Promise<BacktestResultsList | null> {
  const path = `/api/backtest/results?source=${dataset}`;
  const { status, body } = await requestJson(path);
  return status === 200 ? parseSummaryReply(body) : null;
}

export function parseSummaryReply(body: unknown): BacktestResultsList | null {
  const reply = asRecord(body);
  const given = asList(reply?.rows);
  if (reply?.ok !== true || !given) return null;
  return {
    rows: readEach(given, readBacktestRow),
    isWhole: given.every(hasFigures),
    generatedAtUtc: asSeconds(Number(reply.generatedAtUtc)) ?? 0,
    stale: Boolean(reply.stale),
    sample: Boolean(reply.sample),
    framework: asText(reply.framework),
    spreads: readSpreads(reply.spreads),
  };
}

/**
 * The site makes a list every day, and may be late with the next. In between it may complete one that
 * lacks markets, and soon follow up one that lacks results.
 */
export function listLastsMs({
  rows,
  isWhole,
  stale,
  generatedAtUtc,
}: Pick<BacktestResultsList, "rows" | "isWhole" | "stale" | "generatedAtUtc">): number {
  if (!isWhole || rows.length === 0) return MINUTE_MS;
  const lateMs = siteNow() - (generatedAtUtc * 1000 + DAY_MS);
  // Every hour, and sooner around the time when the next is due, or after the site failed to make it.
  return Math.min(Math.max(MINUTE_MS, stale ? lateMs : Math.abs(lateMs)), HOUR_MS);
}

/** True also of a row whose engine or market the app doesn't know yet. */
function hasFigures(value: unknown): boolean {
  const row = asRecord(value);
  return asRecord(row?.period) !== null && asRecord(row?.metrics) !== null;
}

function readSpreads(value: unknown): BacktestResultsList["spreads"] {
  const spreads: BacktestResultsList["spreads"] = {};
  for (const [symbol, entry] of Object.entries(asRecord(value) ?? {})) {
    const spread = readSpread(asRecord(entry)?.spread);
    if (spread !== undefined) spreads[symbol] = { spread };
  }
  return spreads;
}
