import type { BotsFailure } from "../../bots/botRecords";
import type { EngineParamsProblem } from "../../engine/engineParams";
import type { Translate } from "../../messages/catalogs";
import { asOneOf } from "../../platform/fields";
import type { CreateForm } from "./createForm";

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

/** What a refusal speaks of, as the form has it. */
export function namedBy({ code }: BotsFailure, form: CreateForm): string {
  const { investmentText, strategy, symbol, tier, params } = form;
  if (code === "insufficient_balance") return investmentText;
  return code === "invalid_input" ? JSON.stringify([strategy, symbol, tier, params]) : "";
}
