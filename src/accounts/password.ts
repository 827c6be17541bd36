import { PASSWORD_MAX, PASSWORD_MIN } from "./limits";

export type PasswordProblem = "tooShort" | "tooLong" | "sameAsEmail" | "repeated";

type PasswordCheck = { ok: true; password: string } | { ok: false; reason: PasswordProblem };

/** The form in which a password is counted, compared and hashed. */
export function normalizePassword(typed: string): string {
  return typed.normalize("NFKC");
}

/** Whether a new password will do for the account of an e-mail address. */
export function checkPassword(typed: string, email: string): PasswordCheck {
  const password = normalizePassword(typed);
  const characters = [...password];
  const refuse = (reason: PasswordProblem) => ({ ok: false, reason }) as const;
  if (characters.length < PASSWORD_MIN) return refuse("tooShort");
  if (characters.length > PASSWORD_MAX) return refuse("tooLong");
  if (password.toLowerCase() === email.toLowerCase()) return refuse("sameAsEmail");
  if (new Set(characters).size === 1) return refuse("repeated");
  return { ok: true, password };
}
