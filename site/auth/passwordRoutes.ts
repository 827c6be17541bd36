/*
 * Resets a forgotten password, gives a first one to an account that has none, and changes a known
 * one. The first two take two calls with a mailed code between them, whose challenge waits in
 * memory: a reset belongs to the visitor who asked, a first password to the signed-in account. All
 * three check the new password before they store its hash.
 */
import { Hono } from "hono";
import {
  RESET_CODE_DIGITS,
  RESET_CODE_TRIES,
  RESET_MINUTES,
  RESETS_PER_ADDRESS_PER_DAY,
  RESETS_PER_ADDRESS_PER_HOUR,
  RESETS_PER_VISITOR_AND_ADDRESS_PER_DAY,
} from "../../src/accounts/limits";
import { refuse } from "../refuse";
import type { Account } from "./Accounts";
import type { AuthDesk } from "./AuthDesk";
import type { CodeChallenge } from "./CodeChallenge";
import { checkNewPassword, emailOf, textsOf } from "./input";
import { hashPassword } from "./passwordHash";
import { DAY_MS, HOUR_MS } from "./Quotas";
import { sendCode } from "./sendCode";

const CODE = { digits: RESET_CODE_DIGITS, minutes: RESET_MINUTES, tries: RESET_CODE_TRIES };

interface PendingReset {
  /** None for an address without an account: its code was never sent. */
  account: Account | undefined;
  code: CodeChallenge;
}

export function passwordRoutes(desk: AuthDesk): Hono {
  const app = new Hono();
  // Keyed by visitor, so the code has to come from the visitor who asked for it, and a new request
  // replaces the one before.
  const resets = new Map<string, PendingReset>();
  const firstPasswords = new Map<Account, CodeChallenge>();

  app.post("/reset/start", async (c) => {
    const email = emailOf((await textsOf(c))("email"));
    const { key } = desk.visitor(c);
    const name = `resets of ${email}`;
    // The first two limits count requests for the address, whoever makes them; the third counts
    // those of one visitor for that address.
    const mayAsk = desk.quotas.take(
      { name, limit: RESETS_PER_ADDRESS_PER_HOUR, windowMs: HOUR_MS },
      { name, limit: RESETS_PER_ADDRESS_PER_DAY, windowMs: DAY_MS },
      {
        name: `${name} by ${key}`,
        limit: RESETS_PER_VISITOR_AND_ADDRESS_PER_DAY,
        windowMs: DAY_MS,
      },
    );
    if (!mayAsk) refuse(429, "rate_limited");
    const account = desk.accounts.byEmail(email);
    // An unknown address passes the same limits and gets the same kind of answer, with only the
    // e-mail left out, so that the answer doesn't tell whether there is an account.
    const code = sendCode(desk, c, { ...CODE, to: account ? email : null, isReset: true });
    resets.set(key, { account, code });
    return c.json({ ok: true, expiresInSec: code.expiresInSec }, 202);
  });

  app.get("/reset/pending", (c) => {
    // No reset at all and one that has run out both give 0, and so aren't pending.
    const expiresInSec = resets.get(desk.visitor(c).key)?.code.expiresInSec ?? 0;
    return c.json({ ok: true, pending: expiresInSec > 0, expiresInSec });
  });

  app.post("/reset/confirm", async (c) => {
    const text = await textsOf(c);
    const { key } = desk.visitor(c);
    const { account, code } = resets.get(key) ?? {};
    if (!code?.expiresInSec) return refuse(410, "reset_expired");
    // Without an account there is no password to change, so even the matching digits go to miss.
    if (!account) return code.miss();
    code.check(text("code"));
    checkNewPassword(text("newPassword"), account.user.email);
    // Comes after the mailed code and the new password, so that a refusal of either ends the
    // request before the second factor is looked at. The reset stays in the map until this step
    // has passed too.
    const factor = desk.secondFactor(account, text("secondCode"));
    if (!factor) return code.miss({ part: "second" });
    resets.delete(key);
    account.google = false;
    account.passwordHash = hashPassword(text("newPassword"));
    desk.signOutElsewhere(c, account);
    return c.json(desk.signIn(c, account, factor === "backup"));
  });

  app.post("/password/set/start", (c) => {
    const account = desk.account(c);
    if (account.passwordHash !== null) refuse(409, "has_password");
    const code = sendCode(desk, c, { ...CODE, to: account.user.email, isReset: false });
    firstPasswords.set(account, code);
    return c.json({ ok: true, expiresInSec: code.expiresInSec }, 202);
  });

  app.post("/password/set/confirm", async (c) => {
    const account = desk.account(c);
    const text = await textsOf(c);
    const code = firstPasswords.get(account);
    // Asked again here, as a reset may have set a password since the code was sent.
    if (account.passwordHash !== null) refuse(409, "has_password");
    if (!code?.expiresInSec) return refuse(410, "reset_expired");
    code.check(text("code"));
    checkNewPassword(text("newPassword"), account.user.email);
    firstPasswords.delete(account);
    account.passwordHash = hashPassword(text("newPassword"));
    return c.json({ ok: true });
  });

  app.post("/password", async (c) => {
    const account = desk.account(c);
    const text = await textsOf(c);
    checkNewPassword(text("newPassword"), account.user.email);
    // The result isn't used: the call itself has to stop the request when the current password or
    // the code is wrong.
    desk.identify(account.user.email, text("currentPassword"), text("code"));
    account.passwordHash = hashPassword(text("newPassword"));
    desk.signOutElsewhere(c, account);
    return c.json({ ok: true });
  });

  return app;
}
