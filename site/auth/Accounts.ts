import { randomInt, randomUUID } from "node:crypto";
import type { AuthUser } from "../../src/accounts/authClient";
import { BACKUP_ALPHABET, plainBackupCode } from "../../src/accounts/codes";
import { BACKUP_CODE_COUNT, DELETED_ACCOUNT_DAYS } from "../../src/accounts/limits";
import { DAY_MS } from "./Quotas";
import { isTotpCode } from "./totp";

export interface Account {
  user: AuthUser;
  /** Null until an account made with Google is given one. */
  passwordHash: string | null;
  /** Google signs in as well. */
  google: boolean;
  /** The key that the authenticator app shares; null while it is off. */
  totpKey: string | null;
  backupCodes: string[];
}

export class Accounts {
  private readonly accounts = new Map<string, Account>();
  private readonly deletedAtMs = new Map<string, number>();

  byId(id: string | null): Account | undefined {
    return this.accounts.get(id ?? "");
  }

  byEmail(email: string): Account | undefined {
    return [...this.accounts.values()].find((account) => account.user.email === email);
  }

  /** A deleted account's address stays reserved for a while. */
  isTaken(email: string): boolean {
    const deletedAt = this.deletedAtMs.get(email) ?? Number.NEGATIVE_INFINITY;
    return (
      this.byEmail(email) !== undefined || Date.now() - deletedAt < DELETED_ACCOUNT_DAYS * DAY_MS
    );
  }

  create(email: string, passwordHash: string | null, locale: AuthUser["locale"]): Account {
    const user: AuthUser = {
      id: `usr_${randomUUID()}`,
      email,
      displayName: "",
      avatarColor: "gold",
      locale,
      theme: "dark",
      createdAtMs: Date.now(),
    };
    const google = passwordHash === null;
    const account: Account = { user, passwordHash, google, totpKey: null, backupCodes: [] };
    this.accounts.set(user.id, account);
    return account;
  }

  delete({ user }: Account): void {
    this.accounts.delete(user.id);
    this.deletedAtMs.set(user.email, Date.now());
  }
}

export function newBackupCodes(): string[] {
  const letter = () => BACKUP_ALPHABET.charAt(randomInt(BACKUP_ALPHABET.length));
  return Array.from({ length: BACKUP_CODE_COUNT }, () =>
    Array.from({ length: 10 }, letter).join(""),
  );
}

/** Which second factor a code is, if any. A backup code is used up by this. */
export function takeSecondCode(account: Account, typed: string): "app" | "backup" | null {
  if (account.totpKey !== null && isTotpCode(account.totpKey, typed)) return "app";
  const code = plainBackupCode(typed);
  if (!account.backupCodes.includes(code)) return null;
  account.backupCodes = account.backupCodes.filter((other) => other !== code);
  return "backup";
}
