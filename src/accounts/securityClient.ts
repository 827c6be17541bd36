import type { Locale } from "use-intl";
import { asFlag, asList, asNumber, asText } from "../platform/fields";
import { orElse, recordReader, tolerantReader } from "../platform/recordReader";
import { fetchAuthSession } from "./authClient";
import {
  type AuthReply,
  codeSent,
  count,
  get,
  post,
  postChangingOwner,
  succeeded,
} from "./authRequest";
import { codes, expired, failure, refused, weakPassword, wrongCode } from "./refusals";

/** How an account is secured. */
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

/** E-mails a code with which an account that has no password gets one. */
export async function startSetPassword(locale: Locale) {
  const reply = await post("password/set/start", { locale });
  return succeeded(reply, 202)
    ? codeSent(reply)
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

function asTexts(value: unknown): string[] | null {
  const list = asList(value);
  return list?.every((entry) => typeof entry === "string") ? list : null;
}
