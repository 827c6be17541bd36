/*
 * Lets a signed-in account turn its authenticator on and off and renew its backup codes. Setting
 * up takes two calls: the start makes a key and holds it in memory, and the confirmation stores it
 * on the account once a code made with it has been typed. Starting, turning off and renewing the
 * codes ask for the password and code again, while confirming relies on the setup that such a
 * check began.
 */
import { type Context, Hono } from "hono";
import { SETUP_CODE_TRIES, SETUP_MINUTES } from "../../src/accounts/limits";
import { refuse } from "../refuse";
import { type Account, newBackupCodes } from "./Accounts";
import type { AuthDesk } from "./AuthDesk";
import { CodeChallenge } from "./CodeChallenge";
import { textsOf } from "./input";
import { isTotpCode, newTotpKey } from "./totp";

export function authenticatorRoutes(desk: AuthDesk): Hono {
  const app = new Hono();
  // Keyed by the account object, so a second start replaces the first key. The account itself is
  // untouched until the confirmation, so an unfinished setup leaves the old authenticator working.
  const setups = new Map<Account, { key: string; code: CodeChallenge }>();

  // Runs the same check as a sign-in on the account's own address, so being signed in isn't enough
  // by itself.
  const recheck = async (c: Context) => {
    const text = await textsOf(c);
    return desk.identify(desk.account(c).user.email, text("password"), text("code")).account;
  };

  app.get("/security", (c) => {
    const { totpKey, backupCodes, passwordHash, google } = desk.account(c);
    return c.json({
      ok: true,
      authenticator: totpKey !== null,
      backupCodesLeft: backupCodes.length,
      password: passwordHash !== null,
      google,
    });
  });

  app.post("/totp/start", async (c) => {
    const account = await recheck(c);
    const key = newTotpKey();
    // The typed code is tested against the new key, which shows that the app has it before the
    // account depends on it.
    const code = new CodeChallenge(
      (typed) => isTotpCode(key, typed),
      SETUP_MINUTES,
      SETUP_CODE_TRIES,
    );
    setups.set(account, { key, code });
    const label = encodeURIComponent(`Halvoquin:${account.user.email}`);
    const otpauthUri = `otpauth://totp/${label}?secret=${key}&issuer=Halvoquin`;
    return c.json({ ok: true, secret: key, otpauthUri, expiresInSec: code.expiresInSec });
  });

  app.post("/totp/confirm", async (c) => {
    const account = desk.account(c);
    const text = await textsOf(c);
    const setup = setups.get(account);
    // Covers both a missing setup and one whose time is up, as undefined and 0 are both falsy.
    if (!setup?.code.expiresInSec) return refuse(410, "change_expired");
    setup.code.check(text("code"));
    setups.delete(account);
    // Another phone keeps the backup codes of the first.
    const backupCodes = account.totpKey === null ? newBackupCodes() : null;
    account.totpKey = setup.key;
    account.backupCodes = backupCodes ?? account.backupCodes;
    desk.signOutElsewhere(c, account);
    return c.json({ ok: true, backupCodes });
  });

  app.post("/totp/off", async (c) => {
    const account = await recheck(c);
    account.totpKey = null;
    account.backupCodes = [];
    desk.signOutElsewhere(c, account);
    return c.json({ ok: true });
  });

  app.post("/backup-codes", async (c) => {
    const account = await recheck(c);
    if (account.totpKey === null) refuse(409, "authenticator_off");
    account.backupCodes = newBackupCodes();
    return c.json({ ok: true, backupCodes: account.backupCodes });
  });

  return app;
}
