import { asOneOf, type Fields } from "../platform/fields";
import { type AuthReply, count, seconds } from "./authRequest";

/** What a refused call comes to: the first reader that knows the refusal, else a common failure. */
export function failure<Readers extends ((data: Fields) => object | null)[]>(
  { status, data }: AuthReply,
  ...readers: Readers
) {
  for (const read of readers) {
    const refusal = read(data);
    if (refusal) return refusal as NonNullable<ReturnType<Readers[number]>>;
  }
  if (status === 0) return { kind: "network" } as const;
  if (status === 429) return { kind: "rate_limited" } as const;
  return { kind: asOneOf(data.error, ["rate_limited", "signed_out"]) ?? "unavailable" } as const;
}

/** Without a right answer, the site may have done what it was asked for. */
export const isInDoubt = ({ kind }: { kind: string }) =>
  kind === "network" || kind === "unavailable";

/** What such a call comes to when the site can't be asked about it either. */
export const IN_DOUBT = { kind: "in_doubt" } as const;

/** Reads refusals whose code says it all. */
export function codes<const Code extends string>(...known: Code[]) {
  return ({ error }: Fields) => {
    const kind = asOneOf(error, known);
    return kind === null ? null : { kind };
  };
}

export function expired(code: string) {
  return ({ error }: Fields) => (error === code ? ({ kind: "expired" } as const) : null);
}

export function invalidEmail({ error, reason }: Fields) {
  if (error !== "invalid_email") return null;
  return { kind: error, reason: asOneOf(reason, ["empty", "tooLong"]) ?? "invalid" } as const;
}

export function weakPassword({ error, reason }: Fields) {
  if (error !== "weak_password") return null;
  const known = asOneOf(reason, ["tooLong", "sameAsEmail", "repeated"]);
  return { kind: error, reason: known ?? "tooShort" } as const;
}

/** A wrong e-mailed code or setup code, which only takes so many tries. */
export function wrongCode({ error, attemptsLeft, part }: Fields) {
  if (error !== "wrong_code") return null;
  return {
    kind: error,
    attemptsLeft: count(attemptsLeft),
    part: part === "second" ? part : "email",
  } as const;
}

export function locked({ error, retryAfterSec }: Fields) {
  if (error !== "locked") return null;
  return { kind: error, retryAfterSec: seconds(retryAfterSec, 900) } as const;
}

/** Reads why the password or the second factor was refused. */
export function refused(data: Fields) {
  return (
    locked(data) ??
    codes("wrong_credentials", "second_factor_needed", "wrong_code", "authenticator_off")(data)
  );
}
