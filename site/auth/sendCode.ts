import type { Context } from "hono";
import { MAILS_PER_VISITOR_PER_DAY, RESET_MAIL_RESERVE_MAX } from "../../src/accounts/limits";
import { refuse } from "../refuse";
import type { AuthDesk } from "./AuthDesk";
import { CodeChallenge, newDigits } from "./CodeChallenge";
import { DAY_MS } from "./Quotas";

const MAILS_PER_DAY = 500;

interface CodeMail {
  /** Null for an address without an account, which must not show. */
  to: string | null;
  /** The last e-mails of a day are kept for password resets. */
  isReset: boolean;
  digits: number;
  minutes: number;
  tries: number;
}

/** E-mails a code, to the console and to whoever tests, and gives the challenge to enter it. */
export function sendCode(desk: AuthDesk, c: Context, mail: CodeMail): CodeChallenge {
  const { to, isReset, digits, minutes, tries } = mail;
  const limit = isReset ? MAILS_PER_DAY : MAILS_PER_DAY - RESET_MAIL_RESERVE_MAX;
  const name = `mails by ${desk.visitor(c).key}`;
  if (!desk.quotas.take({ name: "mails", limit, windowMs: DAY_MS })) refuse(503, "mail_busy");
  if (!desk.quotas.take({ name, limit: MAILS_PER_VISITOR_PER_DAY, windowMs: DAY_MS })) {
    refuse(429, isReset ? "rate_limited" : "too_many_codes");
  }
  const code = newDigits(digits);
  if (to !== null) {
    desk.site.mails.push({ to, code });
    console.log(`\nE-mail to ${to}: your code is ${code}\n`);
  }
  return new CodeChallenge((typed) => typed === code, minutes, tries);
}
