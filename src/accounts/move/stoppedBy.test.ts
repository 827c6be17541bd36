import { expect, test } from "vitest";
import { stoppedBy } from "./stoppedBy";

const refused = { kind: "refused", error: "bot_limit", open: false, moved: false } as const;

test.each([
  [refused, "account.browserData.error.bot_limit", "none"],
  [{ ...refused, moved: true }, "account.browserData.error.bot_limit", "part"],
  [{ ...refused, open: true }, "account.browserData.error.bot_limit", null],
  [{ ...refused, open: true, moved: true }, "account.browserData.error.bot_limit", "part"],
  [{ ...refused, error: "in_progress" }, "account.browserData.error.in_progress", null],
  [{ kind: "unavailable" }, "account.browserData.error.unavailable", null],
  [{ kind: "network" }, "signin.errorNetwork", null],
] as const)("%j is told with %s, added: %s", (result, key, added) => {
  expect(stoppedBy("browser", result)).toEqual({ which: "browser", problem: { key }, added });
});
