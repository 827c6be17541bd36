import type { TextKey } from "../messages/catalogs";
import { asOneOf } from "../platform/fields";
import type { BotInstance, BotStatus } from "./botRecords";
import { BOT_ACTION_ERRORS } from "./server/ServerBots";

/** A start, pause or stop that failed. */
export interface FailedAction {
  code: string;
  /** What the bot was to become. */
  wished: BotStatus;
}

/** The text that says why nothing changed; null once the bot shows that something did. */
export function actionErrorKey(
  { code, wished }: FailedAction,
  bot: BotInstance | undefined,
): TextKey | null {
  if (code === "storage") return "account.profile.errorStorage";
  // An answer that got lost may come to light in the bot itself.
  if (code === "unavailable" && bot?.status === wished) return null;
  // Nobody knows by then whether anything changed.
  if (code === "unavailable") return "createBot.serverUnreachable";
  return `simBot.actionError.${asOneOf(code, BOT_ACTION_ERRORS) ?? "other"}`;
}
