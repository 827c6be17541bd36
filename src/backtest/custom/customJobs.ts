import { asRecord, asText } from "../../platform/fields";
import { type JsonRequest, requestJson } from "../../platform/requestJson";
import type { CustomRequest } from "./checkCustomRequest";
import { type CustomJob, readCustomJob } from "./customJob";
import type { StartedRun } from "./leftRun";

const JOBS = "/api/backtest/custom";
const TIMEOUT_MS = 60_000;

/** Has the site run a backtest. */
export function startJob(request: CustomRequest): Promise<CustomJob | null> {
  return ask(JOBS, request, { method: "POST", body: request });
}

/** How far the site is with a backtest. */
export function fetchJob({ id, request }: StartedRun, signal: AbortSignal) {
  return ask(`${JOBS}/${encodeURIComponent(id)}`, request, { signal });
}

/** What the site says of a run, which has failed if it refuses; null without an answer. */
async function ask(
  path: string,
  request: CustomRequest,
  options: JsonRequest,
): Promise<CustomJob | null> {
  const { status, body } = await requestJson(path, { ...options, timeoutMs: TIMEOUT_MS });
  const reply = asRecord(body);
  const job = reply?.ok === true ? readCustomJob(reply.job, request) : null;
  if (job || !reply || status >= 500) return job;
  return { id: "", status: "failed", error: { code: asText(reply.error) ?? "run_failed" } };
}
