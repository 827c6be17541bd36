import type { TextKey } from "../../messages/catalogs";

/** Why bots stayed on the device, the reasons that a user can do something about first. */
const MOVE_REASONS = [
  ["insufficient_balance", "bots.move.reasonBalance"],
  ["bot_limit", "bots.move.reasonLimit"],
  ["unavailable", "bots.move.reasonUnavailable"],
  ["rate_limited", "bots.move.reasonBusy"],
] as const satisfies [code: string, reason: TextKey][];

/** One reason for all the failures of a move. */
export function moveReasonKey(failures: string[]): TextKey {
  const known = MOVE_REASONS.find(([code]) => failures.includes(code));
  return known?.[1] ?? "bots.move.reasonOther";
}
