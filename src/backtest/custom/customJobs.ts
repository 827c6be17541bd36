import { asRecord, asText } from "../../platform/fields";
import { isLost, type JsonReply, requestJson } from "../../platform/requests/requestJson";
import type { CustomRequest } from "./checkCustomRequest";
import { type CustomJob, readCustomJob } from "./customJob";
import type { StartedRun } from "./leftRun";

const JOBS = "/api/backtest/custom";
const TIMEOUT_MS = 60_000;

/** Has the site run a backtest. A refusal counts whatever its status, since nobody asks again. */
export async function startJob(request: CustomRequest): Promise<CustomJob | null> {
  const options = { method: "POST", body: request, timeoutMs: TIMEOUT_MS } as const;
  return readReply(await requestJson(JOBS, options), request);
}

/** How far the site is with a backtest; null without an answer. */
export async function fetchJob(
  { id, request }: StartedRun,
  signal: AbortSignal,
): Promise<CustomJob | null> {
  const path = `${JOBS}/${encodeURIComponent(id)}`;
  const reply = await requestJson(path, { signal, timeoutMs: TIMEOUT_MS });
  return isLost(reply) ? null : readReply(reply, request);
}

/** What the site says of a run, which has failed if it refuses. */
function readReply({ body }: JsonReply, request: CustomRequest): CustomJob | null {
  const reply = asRecord(body);
  const job = reply?.ok === true ? readCustomJob(reply.job, request) : null;
  if (job || !reply) return job;
  return { id: "", status: "failed", error: { code: asText(reply.error) ?? "run_failed" } };
}
