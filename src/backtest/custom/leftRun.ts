import type { EngineId } from "../../engine/catalog";
import { asList, asNumber, asText, readEach } from "../../platform/fields";
import { recordReader } from "../../platform/recordReader";
import { browserStore } from "../../platform/stores/browserStore";
import { LEFT_RUN_KEY } from "../../platform/stores/ownerRecords";
import { storedJson } from "../../platform/stores/storedJson";
import { checkCustomRequest } from "./checkCustomRequest";

const readRun = recordReader({
  id: asText,
  began: asNumber,
  request: (value) => {
    const check = checkCustomRequest(value);
    return check.ok ? check.request : null;
  },
});

export type StartedRun = NonNullable<ReturnType<typeof readRun>>;

/** Each engine's latest: found again by its id after its panel, or the app, was closed. */
const leftRuns = storedJson(LEFT_RUN_KEY, (value) =>
  // An earlier version kept a single one.
  readEach(asList(value) ?? [value], readRun),
);

export function leftRun(engine: EngineId): StartedRun | null {
  return leftRuns.get().find(({ request }) => request.engine === engine) ?? null;
}

export function keepRun(run: StartedRun): void {
  const others = leftRuns.get().filter(({ request }) => request.engine !== run.request.engine);
  leftRuns.set([...others, run]);
}

/** Another run may have been started since. */
export function forgetRun(id: string): void {
  const others = leftRuns.get().filter((run) => run.id !== id);
  if (others.length > 0) leftRuns.set(others);
  else browserStore.remove(LEFT_RUN_KEY);
}
