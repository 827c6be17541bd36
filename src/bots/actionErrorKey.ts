import type { TextKey } from "../messages/catalogs";
import { asOneOf } from "../platform/fields";
import { BOT_ACTION_ERRORS } from "./server/ServerBots";

/** The text that says why a bot didn't start, pause, resume or stop. */
export function actionErrorKey(code: string): TextKey {
  if (code === "storage") return "account.profile.errorStorage";
  return `simBot.actionError.${asOneOf(code, BOT_ACTION_ERRORS) ?? "other"}`;
}
