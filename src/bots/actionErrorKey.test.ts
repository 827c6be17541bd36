import { expect, test } from "vitest";
import { actionErrorKey } from "./actionErrorKey";
import { deviceBot } from "./testBots";

test("an unanswered stop that was carried out after all is no failure", () => {
  const failed = { code: "unavailable", wished: "stopped" } as const;
  expect(actionErrorKey(failed, deviceBot())).toBe("createBot.serverUnreachable");
  expect(actionErrorKey(failed, deviceBot({ status: "stopped" }))).toBeNull();
});
