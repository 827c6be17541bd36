/*
 * Signs up in two calls. The start checks the address and password, mails a code and keeps the
 * sign-up in memory under the visitor's key; the confirmation checks the code, creates the account
 * and signs the visitor in. An abandoned sign-up therefore leaves no account behind.
 */
import { Hono } from "hono";
import {
  CODES_PER_ADDRESS_PER_DAY,
  CODES_PER_ADDRESS_PER_HOUR,
  EMAIL_CODE_DIGITS,
} from "../../src/accounts/limits";
import { refuse } from "../refuse";
import type { AuthDesk } from "./AuthDesk";
import type { CodeChallenge } from "./CodeChallenge";
import { checkNewPassword, emailOf, textsOf } from "./input";
import { hashPassword } from "./passwordHash";
import { DAY_MS, HOUR_MS } from "./Quotas";
import { sendCode } from "./sendCode";

const CODE_MINUTES = 15;
const CODE_TRIES = 5;

interface PendingSignup {
  email: string;
  passwordHash: string;
  code: CodeChallenge;
}

export function signUpRoutes(desk: AuthDesk): Hono {
  const app = new Hono();
  const pending = new Map<string, PendingSignup>();

  app.post("/start", async (c) => {
    const text = await textsOf(c);
    const email = emailOf(text("email"));
    checkNewPassword(text("password"), email);
    // Refused before the quotas are asked, so a request for a taken address uses up none of its
    // codes.
    if (desk.accounts.isTaken(email)) refuse(409, "email_taken");
    const name = `sign-up codes for ${email}`;
    const mayAsk = desk.quotas.take(
      { name, limit: CODES_PER_ADDRESS_PER_HOUR, windowMs: HOUR_MS },
      { name, limit: CODES_PER_ADDRESS_PER_DAY, windowMs: DAY_MS },
    );
    if (!mayAsk) refuse(429, "too_many_codes");
    const code = sendCode(desk, c, {
      to: email,
      isReset: false,
      digits: EMAIL_CODE_DIGITS,
      minutes: CODE_MINUTES,
      tries: CODE_TRIES,
    });
    // Only the hash waits for the confirmation, not the password itself.
    const passwordHash = hashPassword(text("password"));
    pending.set(desk.visitor(c).key, { email, passwordHash, code });
    return c.json({ ok: true, expiresInSec: code.expiresInSec }, 201);
  });

  app.get("/pending", (c) => {
    const signup = pending.get(desk.visitor(c).key);
    if (!signup?.code.expiresInSec) return c.json({ ok: true, pending: false });
    const { email, code } = signup;
    return c.json({ ok: true, pending: true, email, expiresInSec: code.expiresInSec });
  });

  app.post("/confirm", async (c) => {
    const text = await textsOf(c);
    const signup = pending.get(desk.visitor(c).key);
    if (!signup?.code.expiresInSec) return refuse(410, "signup_expired");
    signup.code.check(text("code"));
    // Nothing reserves the address while the code is out, so another visitor may have taken it
    // since the start.
    if (desk.accounts.isTaken(signup.email)) refuse(409, "email_taken");
    pending.delete(desk.visitor(c).key);
    // Anything but "en", a missing value included, gives "zh-CN".
    const locale = text("locale") === "en" ? "en" : "zh-CN";
    const withGoogle = desk.site.scenario.googleAccounts.includes(signup.email);
    // An address among the scenario's Google accounts starts without a password, so the typed one
    // is dropped. Such an account can get one later through /password/set/start.
    const passwordHash = withGoogle ? null : signup.passwordHash;
    const account = desk.accounts.create(signup.email, passwordHash, locale);
    return c.json(desk.signIn(c, account));
  });

  return app;
}
