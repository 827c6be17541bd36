import type { AuthResult } from "../authClient";
import { type FormProblem, refusedProblem } from "../forms/problems";
import type { MoveError, MovePart, moveBrowserData } from "./moveClient";

/** Why the last action on a part of the device's data came to nothing. */
export interface StoppedMove {
  which: MovePart;
  problem: FormProblem;
  /** How much had been added by then; null where that needn't be said. */
  added: "part" | "none" | null;
}

type MoveFailure = Exclude<AuthResult<typeof moveBrowserData>, { kind: "ok" | "nothing_to_move" }>;

export function stoppedWith(
  which: MovePart,
  code: MoveError | "unavailable",
  added: StoppedMove["added"] = null,
): StoppedMove {
  return { which, problem: { key: `account.browserData.error.${code}` }, added };
}

export function stoppedBy(which: MovePart, result: MoveFailure): StoppedMove {
  if (result.kind === "unavailable") return stoppedWith(which, result.kind);
  if (result.kind !== "refused") return { which, problem: refusedProblem(result), added: null };
  const { error, open, moved } = result;
  if (error === "in_progress" || (open && !moved)) return stoppedWith(which, error);
  return stoppedWith(which, error, moved ? "part" : "none");
}
