import type { Locale } from "use-intl";
import { asNumber, asText } from "../platform/fields";
import { oneOf, orElse, recordReader } from "../platform/recordReader";
import { readPageOwner } from "../platform/requests/ownerFetch";
import {
  type AuthReply,
  codeSent,
  count,
  get,
  getPatiently,
  ownerChangingCall,
  post,
  put,
  READ_TIMEOUT_MS,
  seconds,
  succeeded,
} from "./authRequest";
import {
  AVATAR_COLORS,
  type AvatarColor,
  DEFAULT_AVATAR_COLOR,
  type ProfileLook,
} from "./profile/profile";
import {
  codes,
  expired,
  failure,
  invalidEmail,
  isInDoubt,
  locked,
  refused,
  weakPassword,
  wrongCode,
} from "./refusals";

export interface AuthUser extends ProfileLook {
  id: string;
  email: string;
  locale: Locale;
  theme: "dark" | "light";
  createdAtMs: number;
}

export type AuthSession =
  /** The site has sign-in switched off. */
  | { status: "off" }
  | { status: "loading" }
  | { status: "unavailable" }
  /** `google`: the site offers Google sign-in. */
  | { status: "signedOut"; google: boolean }
  | { status: "signedIn"; user: AuthUser };

/** Everything that a call can come to, tagged by `kind`. */
export type AuthResult<Call extends (...inputs: never[]) => Promise<unknown>> = Awaited<
  ReturnType<Call>
>;

export async function fetchAuthSession(ask = get): Promise<AuthSession> {
  const reply = await ask("session");
  const { enabled, available, signedIn, user, google } = reply.data;
  if (!succeeded(reply)) return { status: "unavailable" };
  if (enabled !== true) return { status: "off" };
  if (available !== true) return { status: "unavailable" };
  const known = signedIn === true ? asUser(user) : null;
  return known
    ? { status: "signedIn", user: known }
    : { status: "signedOut", google: google === true };
}

export async function signInWithPassword(credentials: {
  email: string;
  password: string;
  /** From the authenticator app or a backup code; empty when none is asked. */
  code: string;
  locale: Locale;
}) {
  const reply = await ownerChangingCall("login", credentials);
  return signedIn(reply) ?? unlessUsed(failure(reply, invalidEmail, refused), ["wrong_code"]);
}

/** Whether this device, or every device, is signed out now. */
export async function signOutOfAccount(everywhere: boolean): Promise<boolean> {
  const reply = await ownerChangingCall("signout", { everywhere }, READ_TIMEOUT_MS);
  return succeeded(reply) || (await fetchAuthSession()).status === "signedOut";
}

/** E-mails a code that confirms the address. */
export async function startSignup(email: string, password: string, locale: Locale) {
  const reply = await post("signup/start", { email, password, locale });
  if (succeeded(reply, 201)) {
    return { kind: "started", expiresInSec: seconds(reply.data.expiresInSec, 900) } as const;
  }
  return failure(
    reply,
    invalidEmail,
    weakPassword,
    codes("email_taken", "busy", "mail_busy", "mail_failed", "too_many_codes"),
  );
}

export async function confirmSignup(code: string, locale: Locale) {
  const reply = await ownerChangingCall("signup/confirm", { code, locale });
  return (
    signedIn(reply) ??
    unlessUsed(failure(reply, wrongCode, expired("signup_expired"), codes("email_taken")))
  );
}

/** The sign-up begun on this device whose code still works. */
export async function fetchPendingSignup() {
  const { status, data } = await get("signup/pending");
  const email = asText(data.email);
  if (status !== 200 || data.pending !== true || email === null) return null;
  return { email, expiresInSec: seconds(data.expiresInSec, 900) };
}

export async function requestPasswordReset(email: string, locale: Locale) {
  const reply = await post("reset/start", { email, locale });
  return succeeded(reply, 202) ? codeSent(reply) : failure(reply, invalidEmail, codes("mail_busy"));
}

/** Seconds for which the reset code asked for on this device still works. */
export async function fetchPendingReset(): Promise<number | null> {
  const { status, data } = await get("reset/pending");
  const left = seconds(data.expiresInSec, Number.NaN);
  return status === 200 && data.pending === true && !Number.isNaN(left) ? left : null;
}

export async function resetPassword(reset: {
  code: string;
  secondCode: string;
  newPassword: string;
}) {
  const reply = await ownerChangingCall("reset/confirm", reset);
  return (
    signedIn(reply) ??
    unlessUsed(
      failure(
        reply,
        expired("reset_expired"),
        weakPassword,
        wrongCode,
        codes("second_factor_needed"),
        locked,
      ),
      // At once, since the next try may bring another password, which the code no longer sets.
      ["expired", "network", "unavailable"],
    )
  );
}

/** Leaves what isn't to change as it is by now: another device may have changed it. */
export async function saveAccountProfile(
  userId: string,
  change: Partial<ProfileLook>,
): Promise<AuthUser | null> {
  const owner = readPageOwner();
  const session = await fetchAuthSession();
  if (session.status !== "signedIn" || session.user.id !== userId) return null;
  // Somebody else may have signed in since the site answered.
  if (readPageOwner() !== owner) return null;
  const { displayName, avatarColor } = session.user;
  const wanted = { displayName, avatarColor, ...change };
  return userWith(wanted, userId, await put("profile", wanted));
}

/** Gives an account without a profile the one of this device. */
export async function addBrowserProfileToAccount(profile: {
  browserProfileId: string;
  displayName: string;
  avatarColor: AvatarColor;
  locale: Locale;
  theme: "dark" | "light";
}): Promise<AuthUser | null> {
  const userId = readPageOwner();
  return userWith(profile, userId, await post("import", profile));
}

/** The user after a change of the profile; null when the account hasn't taken it. */
async function userWith(
  { displayName, avatarColor }: ProfileLook,
  userId: string | null,
  reply: AuthReply,
): Promise<AuthUser | null> {
  if (succeeded(reply)) return asUser(reply.data.user);
  // When only the answer was lost, the account has it all the same.
  const now = isInDoubt(failure(reply)) ? await fetchAuthSession(getPatiently) : null;
  if (now?.status !== "signedIn" || now.user.id !== userId) return null;
  const isTaken = now.user.displayName === displayName && now.user.avatarColor === avatarColor;
  return isTaken ? now.user : null;
}

function signedIn(reply: AuthReply) {
  const user = succeeded(reply) ? asUser(reply.data.user) : null;
  if (!user) return null;
  const { usedBackupCode, backupCodesLeft } = reply.data;
  return {
    kind: "ok",
    user,
    usedBackupCode: usedBackupCode === true,
    backupCodesLeft: count(backupCodesLeft),
  } as const;
}

/** A code also ends by doing its work; when only the answer was lost, somebody is signed in now. */
async function unlessUsed<Failure extends { kind: string }>(
  failed: Failure,
  ended: Failure["kind"][] = ["expired"],
) {
  const session = ended.includes(failed.kind) ? await fetchAuthSession(getPatiently) : null;
  if (session?.status !== "signedIn") return failed;
  return { kind: "ok", user: session.user, usedBackupCode: false, backupCodesLeft: 0 } as const;
}

const asUser: (value: unknown) => AuthUser | null = recordReader(
  { id: asText, email: asText },
  {
    displayName: orElse(asText, ""),
    avatarColor: orElse(oneOf(AVATAR_COLORS), DEFAULT_AVATAR_COLOR),
    locale: orElse(oneOf(["en", "zh-CN"]), "zh-CN"),
    theme: orElse(oneOf(["dark", "light"]), "dark"),
    createdAtMs: orElse(asNumber, 0),
  },
);
