/*
 * Reads and checks what the account routes take from a request, and refuses a bad address or
 * password with status 400 and the reason.
 */
import type { Context } from "hono";
import { normalizeEmail } from "../../src/accounts/email";
import { checkPassword } from "../../src/accounts/password";
import { asRecord, asText } from "../../src/platform/fields";
import { refuse } from "../refuse";

/** Reads the text fields of a request's body; a missing one is empty. */
export async function textsOf(c: Context): Promise<(name: string) => string> {
  // A body that isn't valid JSON becomes null here, so the request goes on with empty fields
  // instead of failing.
  const body = asRecord(await c.req.json().catch(() => null));
  return (name) => asText(body?.[name]) ?? "";
}

/**
 * Callers go on with the returned address, not the typed one, as quota names and account look-ups
 * are built from it.
 */
export function emailOf(typed: string): string {
  const checked = normalizeEmail(typed);
  return checked.ok ? checked.email : refuse(400, "invalid_email", { reason: checked.reason });
}

export function checkNewPassword(password: string, email: string): void {
  const checked = checkPassword(password, email);
  if (!checked.ok) refuse(400, "weak_password", { reason: checked.reason });
}
