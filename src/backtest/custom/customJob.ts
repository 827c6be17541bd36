import { asNumber, asRecord, asText } from "../../platform/fields";
import { type BacktestResult, readBacktestResult } from "../run/backtestResult";
import type { CustomRequest } from "./checkCustomRequest";

const MOST_SAID = 300;

/** Why a run came to nothing; `message` is the site's own. */
export interface RunFailure {
  code: string;
  message?: string;
}

/** A run as the site's backtest server tells of it. */
export type CustomJob = { id: string } & (
  | { status: "queued" | "running"; position: number | null }
  | { status: "done"; result: BacktestResult }
  | { status: "failed"; error: RunFailure }
);

/** Null without an id. A run that says it is done but has no result yet still counts as waiting. */
export function readCustomJob(value: unknown, request: CustomRequest): CustomJob | null {
  const job = asRecord(value);
  const id = asText(job?.id);
  if (!job || !id) return null;
  if (job.status === "failed") {
    const error = asRecord(job.error);
    const message = asText(error?.message)?.slice(0, MOST_SAID);
    return { id, status: "failed", error: { code: asText(error?.code) ?? "run_failed", message } };
  }
  const result = job.status === "done" ? readBacktestResult(job.result, request) : null;
  if (result) return { id, status: "done", result };
  const status = job.status === "running" ? "running" : "queued";
  return { id, status, position: asNumber(job.position) };
}
