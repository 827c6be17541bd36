import type { TextKey } from "../messages/catalogs";

/** The reasons that are told, the most useful one first. */
const MOVE_REASONS = [
  ["insufficient_balance", "bots.move.reasonBalance"],
  ["bot_limit", "bots.move.reasonLimit"],
  ["unavailable", "bots.move.reasonUnavailable"],
  ["rate_limited", "bots.move.reasonBusy"],
] as const satisfies [string, TextKey][];

/** The one reason to give when bots couldn't move to the bot server. */
export function moveReason(failed: readonly string[]) {
  const reason = MOVE_REASONS.find(([code]) => failed.includes(code));
  return reason ? reason[1] : "bots.move.reasonOther";
}
