import type { Locale } from "use-intl";
import { asFlag, asList, asNumber, asText } from "../platform/fields";
import { orElse, recordReader, tolerantReader } from "../platform/recordReader";
import { whileOwnerChanges } from "../platform/requests/ownerFetch";
import { fetchAuthSession } from "./authClient";
import { type AuthReply, codeSent, count, get, getPatiently, post, succeeded } from "./authRequest";
import {
  codes,
  expired,
  failure,
  IN_DOUBT,
  isInDoubt,
  refused,
  weakPassword,
  wrongCode,
} from "./refusals";

/** How an account is secured. */
export interface SecurityState {
  /** Signing in asks for a code of the authenticator app. */
  authenticator: boolean;
  backupCodesLeft: number;
  /** An account made with Google may have none. */
  password: boolean;
  google: boolean;
}

export async function fetchSecurityState(ask = get): Promise<SecurityState | null> {
  const reply = await ask("security");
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
  // A setup also ends by doing its work.
  const mayBeDone = isInDoubt(failed) || (failed.kind === "expired" && !isOn);
  if (!mayBeDone) return failed;
  // The site doesn't tell which of two apps is on.
  const now = isOn ? null : await fetchSecurityState(getPatiently);
  if (!now) return IN_DOUBT;
  // The backup codes were in the answer that got lost.
  return now.authenticator ? ({ kind: "codes_lost" } as const) : failed;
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

/** After a lost answer "signed_out" is all that can be known: a session also ends in other ways. */
export function deleteOwnAccount(proof: Proof) {
  return whileOwnerChanges(
    async () => {
      const reply = await post("account", { action: "delete", ...proof });
      if (succeeded(reply)) return OK;
      const failed = failure(
        reply,
        codes("account_bots_active", "google_invalid", "google_expired", "google_unavailable"),
        refused,
      );
      if (!isInDoubt(failed)) return failed;
      const { status } = await fetchAuthSession(getPatiently);
      if (status === "signedOut") return { kind: "signed_out" } as const;
      return status === "signedIn" ? failed : IN_DOUBT;
    },
    ({ kind }) => kind === "ok" || kind === "signed_out",
  );
}

const OK = { kind: "ok" } as const;

function done(reply: AuthReply) {
  return succeeded(reply) ? OK : null;
}

/** When only the answer was lost, how the account is secured now tells what the call came to. */
async function doneAnyway<Failure extends { kind: string }>(
  failed: Failure,
  isDone: (now: SecurityState) => boolean,
) {
  if (!isInDoubt(failed)) return failed;
  const now = await fetchSecurityState(getPatiently);
  if (!now) return IN_DOUBT;
  return isDone(now) ? OK : failed;
}

function asTexts(value: unknown): string[] | null {
  const list = asList(value);
  return list?.every((entry) => typeof entry === "string") ? list : null;
}
