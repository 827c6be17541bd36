import { afterEach, expect, test, vi } from "vitest";
import { refusal, testSite } from "../platform/requests/testSite";
import { moveBrowserData } from "./move/moveClient";
import {
  confirmAuthenticatorChange,
  confirmSetPassword,
  deleteOwnAccount,
  renewBackupCodes,
  startAuthenticatorChange,
  turnOffAuthenticator,
} from "./securityClient";

const PROOF = { password: "correct horse", code: "123456" };

afterEach(() => void vi.useRealTimers());

test("a setup and backup codes count only whole", async () => {
  const setup = { secret: "ABCD", otpauthUri: "otpauth://totp" };
  const { answers } = testSite({ "*": { ...setup, expiresInSec: "600" } });
  expect(await startAuthenticatorChange(PROOF)).toEqual({
    kind: "started",
    ...setup,
    expiresInSec: 900,
  });
  answers["*"] = { backupCodes: [] };
  expect(await renewBackupCodes(PROOF)).toEqual({ kind: "ok", backupCodes: [] });
  answers["*"] = { backupCodes: ["A", 1] };
  expect(await renewBackupCodes(PROOF)).toEqual({ kind: "unavailable" });
});

test("how the account stands tells what became of a change whose answer was lost", async () => {
  const { answers } = testSite({
    "GET /api/auth/security": { ok: true, password: true, authenticator: true },
    "GET /api/auth/session": { ok: true, enabled: true, available: true, signedIn: false },
  });
  expect(await confirmSetPassword({ code: "1", newPassword: "x" })).toEqual({ kind: "ok" });
  expect(await confirmAuthenticatorChange("123456", false)).toEqual({ kind: "codes_lost" });
  expect(await turnOffAuthenticator(PROOF)).toEqual({ kind: "network" });
  // Which of two apps is on can't be told.
  expect(await confirmAuthenticatorChange("123456", true)).toEqual({ kind: "in_doubt" });
  // A session ends in other ways too.
  expect(await deleteOwnAccount(PROOF)).toEqual({ kind: "signed_out" });

  answers["GET /api/auth/security"] = { ok: true };
  answers["POST /api/auth/totp/off"] = new Response("<html>", { status: 502 });
  expect(await confirmSetPassword({ code: "1", newPassword: "x" })).toEqual({ kind: "network" });
  expect(await confirmAuthenticatorChange("123456", false)).toEqual({ kind: "network" });
  expect(await turnOffAuthenticator(PROOF)).toEqual({ kind: "ok" });
});

test.each([
  [() => deleteOwnAccount(PROOF), "signed_out"],
  [() => turnOffAuthenticator(PROOF), "ok"],
  [() => moveBrowserData("browser"), "ok"],
])(
  "an outage of some seconds hides nothing, a longer one leaves it open: %s",
  async (call, kind) => {
    vi.useFakeTimers();
    const { answers } = testSite();
    const outcome = call();
    await vi.advanceTimersByTimeAsync(4000);
    answers["*"] = refusal(429, "rate_limited");
    await vi.advanceTimersByTimeAsync(4000);
    answers["*"] = { ok: true, enabled: true, available: true };
    await vi.advanceTimersByTimeAsync(4000);
    expect(await outcome).toMatchObject({ kind });

    delete answers["*"];
    const unknown = call();
    await vi.advanceTimersByTimeAsync(12_000);
    expect(await unknown).toEqual({ kind: "in_doubt" });
  },
);
