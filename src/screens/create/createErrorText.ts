import type { BotsFailure } from "../../bots/botRecords";
import type { EngineParamsProblem } from "../../bots/engine/engineParams";
import type { Translate } from "../../messages/catalogs";
import { asOneOf } from "../../platform/fields";

/** Refusals with a text of their own. */
const SERVER_ERRORS = [
  "wallet_not_set",
  "insufficient_balance",
  "bot_limit",
  "halted",
  "rate_limited",
  "unavailable",
] as const;

const PARAM_PROBLEM = /: (gridRange|gridSpacing|maOrder|dcaOrders)$/;

/** Why there is no new bot. */
export function createErrorText(t: Translate, { code, message }: BotsFailure): string {
  if (code === "storage") return t("account.profile.errorStorage");
  const problem = code === "invalid_input" && PARAM_PROBLEM.exec(message ?? "")?.[1];
  if (problem) return t(`createBot.paramError.${problem as EngineParamsProblem}`);
  return t(`createBot.serverError.${asOneOf(code, SERVER_ERRORS) ?? "other"}`);
}
