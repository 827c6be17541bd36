import { expect, test } from "vitest";
import { testSite } from "../platform/requests/testSite";
import {
  confirmAuthenticatorChange,
  confirmSetPassword,
  deleteOwnAccount,
  renewBackupCodes,
  startAuthenticatorChange,
  turnOffAuthenticator,
} from "./securityClient";

const PROOF = { password: "correct horse", code: "123456" };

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
