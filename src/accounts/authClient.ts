import type { Locale } from "use-intl";
import { asFlag, asList, asNumber, asText } from "../platform/fields";
import { oneOf, orElse, recordReader, tolerantReader } from "../platform/recordReader";
import {
  type AuthReply,
  count,
  get,
  post,
  postChangingOwner,
  put,
  READ_TIMEOUT_MS,
  seconds,
  succeeded,
} from "./authRequest";
import { AVATAR_COLORS, type AvatarColor, DEFAULT_AVATAR_COLOR } from "./profile/profile";
import {
  codes,
  expired,
  failure,
  invalidEmail,
  locked,
  refused,
  weakPassword,
  wrongCode,
} from "./refusals";

export interface AuthUser {
  id: string;
  email: string;
  displayName: string;
  avatarColor: AvatarColor;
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

export async function fetchAuthSession(): Promise<AuthSession> {
  const reply = await get("session");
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
  const reply = await postChangingOwner("login", credentials);
  return signedIn(reply) ?? failure(reply, invalidEmail, refused);
}

/** Whether this device, or every device, is signed out now. */
export async function signOutOfAccount(everywhere: boolean): Promise<boolean> {
  const reply = await postChangingOwner("signout", { everywhere }, READ_TIMEOUT_MS);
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
  const reply = await postChangingOwner("signup/confirm", { code, locale });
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
  return succeeded(reply, 202) ? sent(reply) : failure(reply, invalidEmail, codes("mail_busy"));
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
  const reply = await postChangingOwner("reset/confirm", reset);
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
    )
  );
}

/** E-mails a code with which an account that has no password gets one. */
export async function startSetPassword(locale: Locale) {
  const reply = await post("password/set/start", { locale });
  return succeeded(reply, 202)
    ? sent(reply)
    : failure(reply, codes("has_password"), codes("mail_busy", "mail_failed", "too_many_codes"));
}

export async function confirmSetPassword(change: { code: string; newPassword: string }) {
  const reply = await post("password/set/confirm", change);
  return (
    done(reply) ??
    doneAnyway(
      failure(reply, expired("reset_expired"), codes("has_password"), weakPassword, wrongCode),
      (now) => now.password,
    )
  );
}

export async function changeAccountPassword(change: {
  currentPassword: string;
  newPassword: string;
  code: string;
}) {
  const reply = await post("password", change);
  return done(reply) ?? failure(reply, weakPassword, refused);
}

export interface SecurityState {
  /** Signing in asks for a code of the authenticator app. */
  authenticator: boolean;
  backupCodesLeft: number;
  /** An account made with Google may have none. */
  password: boolean;
  google: boolean;
}

export async function fetchSecurityState(): Promise<SecurityState | null> {
  const reply = await get("security");
  if (!succeeded(reply)) return null;
  return readSecurityState(reply.data);
}

const readSecurityState = tolerantReader({
  authenticator: asFlag,
  backupCodesLeft: count,
  password: asFlag,
  google: asFlag,
});

/** What an account asks for again before something that matters. */
export interface Proof {
  password: string;
  /** Empty while the authenticator is off. */
  code: string;
}

/** Begins to turn the authenticator app on, or to move it to another phone. */
export async function startAuthenticatorChange(proof: Proof) {
  const reply = await post("totp/start", proof);
  const setup = reply.status === 200 ? asSetup(reply.data) : null;
  return setup ? ({ kind: "started", ...setup } as const) : failure(reply, refused);
}

const asSetup = recordReader(
  { secret: asText, otpauthUri: asText },
  { expiresInSec: orElse(asNumber, 900) },
);

/** Ends what was begun. `isOn` says that it moves the app, which another phone has until then. */
export async function confirmAuthenticatorChange(code: string, isOn: boolean) {
  const reply = await post("totp/confirm", { code });
  if (succeeded(reply)) {
    return { kind: "ok", backupCodes: asTexts(reply.data.backupCodes) } as const;
  }
  const failed = failure(reply, wrongCode, expired("change_expired"));
  // A setup also ends by doing its work. The backup codes were in the answer that got lost.
  const mayBeOn = !isOn && (isInDoubt(failed) || failed.kind === "expired");
  const now = mayBeOn ? await fetchSecurityState() : null;
  return now?.authenticator ? ({ kind: "codes_lost" } as const) : failed;
}

export async function turnOffAuthenticator(proof: Proof) {
  const reply = await post("totp/off", proof);
  return done(reply) ?? doneAnyway(failure(reply, refused), (now) => !now.authenticator);
}

export async function renewBackupCodes(proof: Proof) {
  const reply = await post("backup-codes", proof);
  const backupCodes = asTexts(reply.data.backupCodes);
  if (reply.status !== 200 || !backupCodes) return failure(reply, refused);
  return { kind: "ok", backupCodes } as const;
}

export async function saveAccountProfile(profile: {
  displayName: string;
  avatarColor: AvatarColor;
}): Promise<AuthUser | null> {
  const reply = await put("profile", profile);
  return succeeded(reply) ? asUser(reply.data.user) : null;
}

/** Gives an account without a profile the one of this device. */
export async function addBrowserProfileToAccount(profile: {
  browserProfileId: string;
  displayName: string;
  avatarColor: AvatarColor;
  locale: Locale;
  theme: "dark" | "light";
}): Promise<AuthUser | null> {
  const reply = await post("import", profile);
  return succeeded(reply) ? asUser(reply.data.user) : null;
}

export async function deleteOwnAccount(proof: Proof) {
  const reply = await postChangingOwner("account", { action: "delete", ...proof });
  if (succeeded(reply)) return OK;
  const failed = failure(
    reply,
    codes("account_bots_active", "google_invalid", "google_expired", "google_unavailable"),
    refused,
  );
  // When only the answer was lost, nobody is signed in any more.
  const session = isInDoubt(failed) ? await fetchAuthSession() : null;
  return session?.status === "signedOut" ? OK : failed;
}

/** Without a right answer, the site may have done what it was asked for. */
export const isInDoubt = ({ kind }: { kind: string }) =>
  kind === "network" || kind === "unavailable";

const OK = { kind: "ok" } as const;

function done(reply: AuthReply) {
  return succeeded(reply) ? OK : null;
}

/** When only the answer was lost, how the account is secured now tells what the call came to. */
async function doneAnyway<Failure extends { kind: string }>(
  failed: Failure,
  isDone: (now: SecurityState) => boolean,
) {
  const now = isInDoubt(failed) ? await fetchSecurityState() : null;
  return now && isDone(now) ? OK : failed;
}

function sent({ data }: AuthReply) {
  return { kind: "sent", expiresInSec: seconds(data.expiresInSec, 1800) } as const;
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
async function unlessUsed<Failure extends { kind: string }>(failed: Failure) {
  const session = failed.kind === "expired" ? await fetchAuthSession() : null;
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

function asTexts(value: unknown): string[] | null {
  const list = asList(value);
  return list?.every((entry) => typeof entry === "string") ? list : null;
}
