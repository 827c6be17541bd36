import type { Answer } from "../../platform/askAgain";
import { useAnswer } from "../../platform/useAnswer";
import { type BacktestQuery, parseBacktestQuery, writeBacktestQuery } from "../backtestQuery";
import type { BacktestResult } from "./backtestResult";
import { fetchBacktestResult, resultLastsMs } from "./fetchBacktestResult";

/** One official preset's run on one market; "missing" when the site holds none. */
export function useBacktestResult(query: BacktestQuery): Answer<BacktestResult | "missing"> {
  return useAnswer(askForResult, writeBacktestQuery(query), resultLastsMs);
}

const askForResult = (query: string, signal: AbortSignal) =>
  fetchBacktestResult(parseBacktestQuery(new URLSearchParams(query)), signal);
