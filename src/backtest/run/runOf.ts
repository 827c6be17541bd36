import { type Answer, askAgain } from "../../platform/requests/askAgain";
import type { ReadableStore } from "../../platform/stores/createStore";
import { type BacktestQuery, writeBacktestQuery } from "../backtestQuery";
import type { BacktestResult } from "./backtestResult";
import { fetchBacktestResult, resultLastsMs } from "./fetchBacktestResult";

/** One official preset's run on one market; "missing" when the site holds none. */
export type PresetRun = Answer<BacktestResult | "missing">;

/** An engine's three presets on each of five markets. */
const MOST_KEPT = 15;

interface KeptRun {
  run: ReadableStore<PresetRun>;
  /** When the site made the list that the run belongs to, once that is known. */
  listMadeUtc: number | undefined;
}

/** The runs that were looked at last, the latest at the end. */
const kept = new Map<string, KeptRun>();

/**
 * A preset's run, which is there at once if it was looked at before. It is asked for again when the
 * site has made a new list, and the old one stays until then.
 */
export function runOf(query: BacktestQuery, newestListUtc?: number): ReadableStore<PresetRun> {
  const key = writeBacktestQuery(query);
  const held = kept.get(key);
  const listMadeUtc = newestListUtc ?? held?.listMadeUtc;
  const isCurrent = held && (held.listMadeUtc ?? listMadeUtc) === listMadeUtc;
  const ask = (signal: AbortSignal) => fetchBacktestResult(query, signal);
  const run = isCurrent ? held.run : askAgain(ask, resultLastsMs, held?.run.get());

  kept.delete(key);
  kept.set(key, { run, listMadeUtc });
  const [oldest = key] = kept.keys();
  if (kept.size > MOST_KEPT) kept.delete(oldest);
  return run;
}
