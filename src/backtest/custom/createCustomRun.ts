import type { EngineId } from "../../engine/catalog";
import { keepEqual } from "../../platform/keepEqual";
import { readPageOwner } from "../../platform/requests/ownerFetch";
import { repeat } from "../../platform/requests/repeat";
import { createStore } from "../../platform/stores/createStore";
import type { BacktestResult } from "../run/backtestResult";
import type { CustomRequest } from "./checkCustomRequest";
import type { CustomJob, RunFailure } from "./customJob";
import { fetchJob, startJob } from "./customJobs";
import { forgetRun, keepRun, leftRun, type StartedRun } from "./leftRun";

const LONGEST_RUN_MS = 1_200_000;
/** How long to wait before asking again. */
const PAUSE_MS = { queued: 2500, running: 1500 };
/** After how many questions without an answer the server counts as out of reach. */
const MOST_SILENCES = 3;
const SILENT_PAUSE_MS = 15_000;

export type CustomRunState =
  | { status: "idle" }
  | { status: "queued" | "running"; position: number | null }
  | { status: "done"; result: BacktestResult }
  | { status: "failed"; error: RunFailure };

const IDLE: CustomRunState = { status: "idle" };
const STARTED: CustomRunState = { status: "queued", position: null };
/** A run that was left, before there is news of it: the site may have forgotten it. */
const FOUND: CustomRunState = { ...STARTED };

export function isUnderWay<Run extends { status: string }>(
  run: Run,
): run is Run & { status: "queued" | "running" } {
  return run.status === "queued" || run.status === "running";
}

/** By owner and engine: runs that the site hasn't confirmed yet, so that there is no id to keep. */
const unconfirmed = new Map<string, { run: StartedRun; started: Promise<CustomJob | null> }>();

const keyOf = (engine: EngineId) => `${readPageOwner()} ${engine}`;

/** Runs an engine on the site's server, one run after the other. One that was left is found again. */
export function createCustomRun(engine: EngineId) {
  const begun = unconfirmed.get(keyOf(engine));
  const found = begun?.run ?? leftRun(engine);
  const state = createStore(found ? FOUND : IDLE);
  /** The run under way; it has no id until the site has answered. */
  let run = found;
  let started = begun?.started ?? Promise.resolve(null);
  let silences = 0;
  let stop = () => {};

  /** One run at a time: a second press while one is under way does nothing. */
  function start(request: CustomRequest): void {
    if (isUnderWay(state.get())) return;
    // One that is out of reach may still be under way.
    const isOut = run && keepEqual(run.request, request) === run.request;
    state.set(STARTED);
    if (!isOut) {
      run = { id: "", request, began: Date.now() };
      started = startAndKeep(run);
    }
    follow();
  }

  /** Keeps the state current until the run has ended, or until what this returns is called. */
  function follow(): () => void {
    stop();
    stop = repeat(async (signal) => {
      if (!run) return null;
      const job = await (run.id ? fetchJob(run, signal) : started);
      if (signal.aborted) return null;
      silences = job ? 0 : silences + 1;
      if (!job && run.id) {
        if (silences < MOST_SILENCES) return PAUSE_MS.queued;
        state.set(endOf(null));
        return SILENT_PAUSE_MS;
      }

      const isLate = Date.now() - run.began > LONGEST_RUN_MS;
      if (job && isUnderWay(job) && !isLate) {
        run = { ...run, id: job.id };
        state.set(job);
        return PAUSE_MS[job.status];
      }
      const isUnknown = run.id && !job?.id && state.get() === FOUND;
      if (job) forgetRun(run.id || job.id);
      run = null;
      state.set(isUnknown ? IDLE : endOf(job));
      return null;
    });
    // Another run may have been started by then.
    return () => stop();
  }

  return { state, found: found?.request ?? null, start, follow };
}

/** Kept as soon as there is an id, since the panel may be closed by then. */
function startAndKeep(run: StartedRun): Promise<CustomJob | null> {
  const { engine } = run.request;
  const key = keyOf(engine);
  const started = startJob(run.request).then((job) => {
    unconfirmed.delete(key);
    if (job && isUnderWay(job) && keyOf(engine) === key) keepRun({ ...run, id: job.id });
    return job;
  });
  unconfirmed.set(key, { run, started });
  return started;
}

function endOf(job: CustomJob | null): CustomRunState {
  if (!job) return { status: "failed", error: { code: "backtest_service_unavailable" } };
  if (!isUnderWay(job)) return job;
  return { status: "failed", error: { code: job.status === "running" ? "timeout" : "queue_full" } };
}
