import { createStore } from "../../platform/createStore";
import { asRecord, asText } from "../../platform/fields";
import { type JsonRequest, requestJson } from "../../platform/requestJson";
import type { BacktestResult } from "../run/backtestResult";
import type { CustomRequest } from "./checkCustomRequest";
import { type CustomJob, type RunFailure, readCustomJob } from "./customJob";

const JOBS = "/api/backtest/custom";
const TIMEOUT_MS = 60_000;
const LONGEST_RUN_MS = 1_200_000;
/** How long to wait before asking again. */
const PAUSE_MS = { queued: 2500, running: 1500 };

export type CustomRunState =
  | { status: "idle" }
  | { status: "queued" | "running"; position: number | null }
  | { status: "done"; result: BacktestResult }
  | { status: "failed"; error: RunFailure };

export function isUnderWay({ status }: CustomRunState): boolean {
  return status === "queued" || status === "running";
}

/** Runs one custom backtest after the other on the site's server and follows it to its result. */
export function createCustomRun() {
  const state = createStore<CustomRunState>({ status: "idle" });
  let current = new AbortController();

  /** Forgets the run under way; the site still finishes it. */
  function reset(): void {
    current.abort();
    state.set({ status: "idle" });
  }

  /** One run at a time: a second press while one is under way does nothing. */
  async function start(request: CustomRequest): Promise<void> {
    if (isUnderWay(state.get())) return;
    current = new AbortController();
    const { signal } = current;
    const began = Date.now();
    state.set({ status: "queued", position: null });
    let job = await askForJob(JOBS, request, { method: "POST", body: request, signal });
    while (!signal.aborted) {
      state.set(job);
      if (job.status === "done" || job.status === "failed") return;
      if (Date.now() - began > LONGEST_RUN_MS) {
        const code = job.status === "running" ? "timeout" : "queue_full";
        return state.set({ status: "failed", error: { code } });
      }
      const { id, status } = job;
      await new Promise((resolve) => setTimeout(resolve, PAUSE_MS[status]));
      if (!signal.aborted) {
        job = await askForJob(`${JOBS}/${encodeURIComponent(id)}`, request, { signal });
      }
    }
  }

  return { state, start, reset };
}

/** What the site says of a run; an answer without one is a failure. */
async function askForJob(
  path: string,
  request: CustomRequest,
  options: JsonRequest,
): Promise<CustomJob> {
  const reply = await requestJson(path, { ...options, timeoutMs: TIMEOUT_MS });
  const body = asRecord(reply.body);
  const job = body?.ok === true ? readCustomJob(body.job, request) : null;
  const code = asText(body?.error) ?? "backtest_service_unavailable";
  return job ?? { id: "", status: "failed", error: { code } };
}
