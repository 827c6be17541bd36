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

/** The text that says what went wrong; null once the bot shows that nothing did. */
export function actionErrorKey(
  { code, wished }: FailedAction,
  bot: BotInstance | undefined,
): TextKey | null {
  if (code === "storage") return "account.profile.errorStorage";
  // Nobody knows whether anything changed, until it comes to light in the bot itself.
  if (code === "unavailable") {
    return bot?.status === wished ? null : "createBot.serverUnreachable";
  }
  return `simBot.actionError.${asOneOf(code, BOT_ACTION_ERRORS) ?? "other"}`;
}
