import { endInSingapore } from "../../market/clock/siteDay";
import { siteNow } from "../../market/clock/siteNow";
import type { Answer } from "../../platform/requests/askAgain";
import { requestJson } from "../../platform/requests/requestJson";
import { useAnswer } from "../../platform/requests/useAnswer";
import { type PredictBatch, readPredictBatch } from "./predictBatch";

const TIMEOUT_MS = 15_000;
/** How often the site is asked for a batch that is late. */
const LATE_MS = 5 * 60_000;

/** The newest predictions: asked for by each visit to the page, and again when their day is over. */
export const usePredictBatch = (): Answer<PredictBatch> => useAnswer(ask, "", lastsMs);

async function ask(_: string, signal: AbortSignal): Promise<PredictBatch | null> {
  const reply = await requestJson("/api/predict", { signal, timeoutMs: TIMEOUT_MS });
  return reply.ok ? readPredictBatch(reply.body) : null;
}

function lastsMs({ batchDate }: PredictBatch): number {
  const leftMs = batchDate ? endInSingapore(batchDate) - siteNow() : 0;
  return Math.max(leftMs, LATE_MS);
}
