import { expect, test } from "vitest";
import type { Translate } from "../../messages/catalogs";
import { createErrorText } from "./createErrorText";

const keyOf = ((key: string) => key) as unknown as Translate;

test.each([
  ["invalid_input", "Invalid parameters: gridSpacing", "createBot.paramError.gridSpacing"],
  ["invalid_input", "Invalid name", "createBot.serverError.other"],
  ["halted", "Stopped: gridSpacing", "createBot.serverError.halted"],
  ["runner_off", undefined, "createBot.serverError.other"],
  ["storage", undefined, "account.profile.errorStorage"],
])("%s with the message %j reads as %s", (code, message, text) => {
  expect(createErrorText(keyOf, { ok: false, code, message })).toBe(text);
});
