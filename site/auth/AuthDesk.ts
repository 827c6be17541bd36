import type { Context } from "hono";
import {
  LOCK_AFTER_FAILURES,
  LOCK_MINUTES,
  WRONG_SECOND_CODES_PER_DAY,
} from "../../src/accounts/limits";
import { refuse } from "../refuse";
import type { Site } from "../site";
import { type Account, Accounts, takeSecondCode } from "./Accounts";
import { isPassword } from "./passwordHash";
import { DAY_MS, Quotas } from "./Quotas";

/** What the account endpoints share: who somebody is, and what they may do next. */
export class AuthDesk {
  readonly accounts = new Accounts();
  readonly quotas = new Quotas();
  private readonly failures = new Map<string, { count: number; lockedUntilMs: number }>();

  constructor(readonly site: Site) {}

  visitor(c: Context) {
    return this.site.visitors.of(c);
  }

  /** The signed-in account. */
  account(c: Context): Account {
    return this.accounts.byId(this.visitor(c).userId) ?? refuse(401, "signed_out");
  }

  /** Signs the device in and gives the reply that says so. */
  signIn(c: Context, { user, backupCodes }: Account, usedBackupCode = false) {
    this.visitor(c).userId = user.id;
    return { ok: true, user, usedBackupCode, backupCodesLeft: backupCodes.length };
  }

  /** Signs an account out everywhere but on the device that asks. */
  signOutElsewhere(c: Context, { user }: Account): void {
    for (const visitor of this.site.visitors.all()) {
      if (visitor.userId === user.id && visitor !== this.visitor(c)) visitor.userId = null;
    }
  }

  /** The account of these credentials; too many wrong ones lock the address for a while. */
  identify(email: string, password: string, code: string) {
    const { count, lockedUntilMs } = this.failures.get(email) ?? { count: 0, lockedUntilMs: 0 };
    const lockedSec = Math.ceil((lockedUntilMs - Date.now()) / 1000);
    if (lockedSec > 0) refuse(429, "locked", { retryAfterSec: lockedSec });
    const fail = (error: string): never => {
      const locks = count + 1 >= LOCK_AFTER_FAILURES;
      this.failures.set(email, {
        count: locks ? 0 : count + 1,
        lockedUntilMs: locks ? Date.now() + LOCK_MINUTES * 60_000 : 0,
      });
      return refuse(401, error);
    };

    const account = this.accounts.byEmail(email);
    if (!account?.passwordHash || !isPassword(password, account.passwordHash)) {
      return fail("wrong_credentials");
    }
    if (account.totpKey === null && code !== "") refuse(409, "authenticator_off");
    const factor = this.secondFactor(account, code) ?? fail("wrong_code");
    this.failures.delete(email);
    return { account, usedBackupCode: factor === "backup" };
  }

  /** What kind of second factor a code is: "none" where none is asked, null for a wrong code. */
  secondFactor(account: Account, code: string): "none" | "app" | "backup" | null {
    if (account.totpKey === null) return "none";
    if (code === "") refuse(401, "second_factor_needed");
    const name = `wrong second codes of ${account.user.id}`;
    const quota = { name, limit: WRONG_SECOND_CODES_PER_DAY, windowMs: DAY_MS };
    if (!this.quotas.hasRoom(quota)) refuse(429, "locked", { retryAfterSec: 3600 });
    const factor = takeSecondCode(account, code);
    if (!factor) this.quotas.take(quota);
    return factor;
  }
}
