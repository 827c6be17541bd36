import { asRecord } from "../../platform/fields";
import { requestJson } from "../../platform/requests/requestJson";
import type { BacktestQuery } from "../backtestQuery";
import { presetIdOf } from "../backtestRow";
import { type BacktestResult, readBacktestResult } from "./backtestResult";

const TIMEOUT_MS = 60_000;
const MINUTE_MS = 60_000;

/** A run is made anew every day, but doesn't tell when it was. A missing one may soon be there. */
export const resultLastsMs = (result: BacktestResult | "missing") =>
  result === "missing" ? MINUTE_MS : 60 * MINUTE_MS;

/** One official preset's run on one market; "missing" when the site holds none. */
export async function fetchBacktestResult(
  query: BacktestQuery,
  signal?: AbortSignal,
): Promise<BacktestResult | "missing" | null> {
  const { source, symbol, engine, tier } = query;
  const asked = new URLSearchParams({ source, symbol, preset: presetIdOf(engine, tier) });
  const path = `/api/backtest/results?${asked}`;
  const reply = await requestJson(path, { signal, timeoutMs: TIMEOUT_MS });
  if (reply.status === 404) return "missing";
  const body = asRecord(reply.body);
  const counts = reply.status === 200 && body?.ok === true;
  return counts ? readBacktestResult(body.result, query) : null;
}
