/*
 * Queues custom backtests and reports on them by id. Callers have to ask for a refusal first, as
 * adding a job doesn't check the limits; the work is then appended to one promise chain, and the
 * job goes from queued to running to done or failed. Jobs are held in memory in the order they
 * were added, which is also the order they run in.
 */
import { randomBytes } from "node:crypto";
import type { CustomRequest } from "../../src/backtest/custom/checkCustomRequest";
import type { RunFailure } from "../../src/backtest/custom/customJob";
import { brokerNow } from "../market/clock";
import type { Site } from "../site";
import { runCustom } from "./runCustom";

const LONGEST_LINE = 20;

interface Job {
  id: string;
  owner: string;
  status: "queued" | "running" | "done" | "failed";
  result?: Awaited<ReturnType<typeof runCustom>>;
  error?: RunFailure;
}

/** The custom backtests of everybody: one runs at a time, the others stand in line. */
export class CustomJobs {
  private readonly jobs = new Map<string, Job>();
  private line = Promise.resolve();

  constructor(private readonly site: Site) {}

  /** Why somebody can't start a run now, or null. */
  refusal(owner: string): string | null {
    if (!this.site.scenario.customBacktests.isOn) return "custom_backtests_off";
    const active = [...this.jobs.values()].filter(isActive);
    if (active.some((job) => job.owner === owner)) return "too_many_active";
    // With 20 active jobs one more may join, which makes one running and 20 waiting; at 21 the
    // line is full.
    return active.length > LONGEST_LINE ? "queue_full" : null;
  }

  add(owner: string, request: CustomRequest) {
    const job: Job = { id: `bt_${randomBytes(16).toString("hex")}`, owner, status: "queued" };
    this.jobs.set(job.id, job);
    // The catch keeps the chain resolved, so that a run that throws fails alone and the next one
    // still starts.
    this.line = this.line
      .then(() => this.work(job, request))
      .catch((error) => {
        console.error(error);
        fail(job, { code: "run_failed" });
      });
    // The work starts only after this call has returned, so the answer still says "queued", with a
    // place in the line.
    return this.sent(job.id);
  }

  /** A run as the app hears of it. */
  sent(id: string) {
    const job = this.jobs.get(id);
    if (!job) return null;
    const { status, result, error } = job;
    const queued = [...this.jobs.values()].filter((other) => other.status === "queued");
    // Counts the waiting jobs only: the first behind a running one has position 1.
    const position = status === "queued" ? queued.indexOf(job) + 1 : undefined;
    return { id, status, position, result, error };
  }

  private async work(job: Job, request: CustomRequest): Promise<void> {
    job.status = "running";
    // The time is read when the run starts, not when it joined the line.
    const result = await runCustom(request, brokerNow(this.site));
    if (!result.ok) fail(job, result.error);
    else Object.assign(job, { status: "done", result });
  }
}

function fail(job: Job, error: RunFailure): void {
  Object.assign(job, { status: "failed", error });
}

function isActive({ status }: Job): boolean {
  return status === "queued" || status === "running";
}
