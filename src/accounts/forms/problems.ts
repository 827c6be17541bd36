import type { TextKey } from "../../messages/catalogs";
import { type EmailProblem, normalizeEmail } from "../email";
import type { PasswordProblem } from "../password";
import type { invalidEmail, refused, weakPassword, wrongCode } from "../refusals";

/** What a form says under its fields. */
export interface FormProblem {
  key: TextKey;
  values?: Record<string, string | number>;
}

const EMAIL_ERROR_KEY = {
  empty: "signin.errorEmpty",
  invalid: "signin.errorInvalid",
  tooLong: "signin.errorTooLong",
} as const satisfies Record<EmailProblem, TextKey>;

export const PASSWORD_ERROR_KEY = {
  tooShort: "signin.errorPasswordTooShort",
  tooLong: "signin.errorPasswordTooLong",
  sameAsEmail: "signin.errorPasswordSameAsEmail",
  repeated: "signin.errorPasswordRepeated",
} as const satisfies Record<PasswordProblem, TextKey>;

/** Refusals that say the same wherever they come from. */
const ERROR_KEY = {
  rate_limited: "signin.errorRateLimited",
  signed_out: "signin.errorSignedOut",
  unavailable: "signin.unavailable",
  network: "signin.errorNetwork",
  in_doubt: "signin.errorInDoubt",
  mail_busy: "signin.errorMailBusy",
  mail_failed: "signin.errorMailFailed",
  too_many_codes: "signin.errorTooManyCodes",
  email_taken: "signin.errorEmailTaken",
  busy: "signin.errorBusy",
  wrong_credentials: "signin.errorWrongCredentials",
  second_factor_needed: "signin.secondFactorBody",
  authenticator_off: "signin.errorAuthenticatorOff",
  account_bots_active: "account.deleteAccount.errorActiveBots",
  google_invalid: "account.deleteAccount.errorGoogle",
  google_expired: "account.deleteAccount.errorGoogle",
  google_unavailable: "signin.errorGoogleUnavailable",
} as const satisfies Record<string, TextKey>;

type Read<Reader extends (...inputs: never[]) => unknown> = NonNullable<ReturnType<Reader>>;

export type AuthFailure =
  | { kind: keyof typeof ERROR_KEY }
  | Read<typeof invalidEmail | typeof weakPassword | typeof wrongCode | typeof refused>;

/** A typed address as the site stores it, or what is wrong with it. */
export function checkEmail(typed: string): { email: string; wrong: FormProblem | null } {
  const checked = normalizeEmail(typed);
  return checked.ok
    ? { email: checked.email, wrong: null }
    : { email: "", wrong: { key: EMAIL_ERROR_KEY[checked.reason] } };
}

/** What a form says about a call that the site refused or never answered. */
export function refusedProblem(failure: AuthFailure): FormProblem {
  switch (failure.kind) {
    case "invalid_email":
      return { key: EMAIL_ERROR_KEY[failure.reason] };
    case "weak_password":
      return { key: PASSWORD_ERROR_KEY[failure.reason] };
    case "locked": {
      const minutes = Math.max(1, Math.ceil(failure.retryAfterSec / 60));
      return { key: "signin.errorLocked", values: { minutes } };
    }
    case "wrong_code": {
      if (!("attemptsLeft" in failure)) return { key: "signin.errorWrongAuthCode" };
      const key =
        failure.part === "second" ? "signin.errorWrongSecondCode" : "signin.errorWrongCode";
      return { key, values: { count: failure.attemptsLeft } };
    }
    default:
      return { key: ERROR_KEY[failure.kind] };
  }
}
