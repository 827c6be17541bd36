import { useEffect } from "react";
import type { TextKey } from "../messages/catalogs";
import { raiseAppEvent } from "../platform/appEvents";
import { asOneOf } from "../platform/fields";
import { onReturn } from "../platform/onReturn";
import {
  ACCOUNT_ENTERED_EVENT,
  ACCOUNT_LEFT_EVENT,
  BROWSER_OWNER,
  readPageOwner,
  STALE_OWNER,
  setPageOwner,
} from "../platform/requests/ownerFetch";
import { onRestart } from "../platform/restart";
import { router } from "../platform/router/router";
import { runStore } from "../platform/stores/browserStore";
import { createStore, useStore } from "../platform/stores/createStore";
import { LIVE_DRAFT_KEY } from "../platform/stores/ownerRecords";
import { type AuthSession, type AuthUser, fetchAuthSession } from "./authClient";
import { announceOwnerChanged } from "./dataChannel";
import { forgetAccount, noteSignedIn } from "./forgetAccount";
import { type ReconciledProfile, reconcileProfile } from "./profile/reconcileProfile";
import { useSignInFlag } from "./signInFlag";
import { refreshTradingAccounts } from "./tradingAccounts";

const NOTE_KEY = "halvoquin_signin_note";
const RETRY_MS = [3000, 10_000, 30_000, 60_000];
const OFF: AuthSession = { status: "off" };
const LOADING: AuthSession = { status: "loading" };
const UNAVAILABLE: AuthSession = { status: "unavailable" };

/** The text that stands for each sign-in status. */
export const SIGNIN_STATUS_KEY = {
  off: "account.signin.notYet",
  loading: "common.loading",
  unavailable: "account.signin.unavailable",
  signedOut: "account.signin.signedOut",
  signedIn: "account.signin.signedIn",
} as const satisfies Record<AuthSession["status"], TextKey>;

/** What the page shown after leaving an account says. */
const SIGN_IN_NOTES = ["signedOut", "deleted", "maybeDeleted"] as const;
type SignInNote = (typeof SIGN_IN_NOTES)[number];

const session = createStore<AuthSession>(LOADING);
/** The user was signed out elsewhere and is still to be told: the bots would seem to be gone. */
export const sessionEnded = createStore(false);
/** The site has been asked, and hasn't failed to answer. */
let asked = false;
let requests = 0;
let failures = 0;
let retry: ReturnType<typeof setTimeout> | undefined;

/** Who is signed in; the first screen that wants to know makes the app ask the site. */
export function useAuthSession(): AuthSession {
  const offered = useSignInFlag();
  const current = useStore(session);
  useEffect(() => {
    if (offered && !asked) askAuthSession();
  }, [offered]);
  if (offered) return current;
  if (offered === false) return OFF;
  return offered === null ? UNAVAILABLE : LOADING;
}

export const readAuthSession = session.get;

/** Null while nobody is known to be signed in. */
export const userIdOf = (state: AuthSession) =>
  state.status === "signedIn" ? state.user.id : null;
export const readUserId = () => userIdOf(session.get());

onReturn(() => {
  if (session.get().status === "unavailable") askAuthSession();
});

export async function askAuthSession(): Promise<void> {
  asked = true;
  const request = ++requests;
  const answer = await fetchAuthSession();
  if (request !== requests) return;
  publish(answer);
  if (answer.status === "signedIn") reconcileProfile(answer.user);
}

/** Takes a state that an account call brought; an answer still on its way is older. */
export function setAuthSession(next: AuthSession): void {
  requests += 1;
  publish(next);
}

/** Takes a changed user, unless somebody else or nobody is signed in by now. */
export function updateUser(user: AuthUser): boolean {
  const isSame = readUserId() === user.id;
  if (isSame) setAuthSession({ status: "signedIn", user });
  return isSame;
}

function publish(next: AuthSession): void {
  clearTimeout(retry);
  asked = next.status !== "unavailable";
  setPageOwner(ownerOf(next));
  if (next.status === "signedIn" || next.status === "signedOut") {
    if (noteSignedIn(next.status === "signedIn")) sessionEnded.set(true);
  }
  if (next.status === "unavailable") {
    retry = setTimeout(askAuthSession, RETRY_MS[failures] ?? RETRY_MS.at(-1));
    failures += 1;
  } else {
    failures = 0;
  }
  session.set(next);
}

function ownerOf(state: AuthSession): string | null {
  return state.status === "signedOut" ? BROWSER_OWNER : userIdOf(state);
}

// The restart after an "owner changed" refusal shows who is signed in now, and only what is theirs.
onRestart(async () => {
  if (readPageOwner() !== STALE_OWNER) return;
  const lastUserId = readUserId();
  await askAuthSession();
  // Another tab has forgotten all else that was theirs. A form begun by nobody outlasts a sign-in.
  if (lastUserId) runStore.remove(LIVE_DRAFT_KEY);
  raiseAppEvent(ACCOUNT_LEFT_EVENT);
  refreshTradingAccounts();
});

/** After a sign-out or a deletion: forgets the account and shows a page; a restart follows. */
export function leaveAccount(note: SignInNote, page: string): void {
  forgetAccount();
  runStore.set(NOTE_KEY, note);
  announceOwnerChanged();
  clearTimeout(retry);
  asked = false;
  requests += 1;
  failures = 0;
  setPageOwner(null);
  session.set(LOADING);
  router.push(page);
}

/** Holds what the site keeps for whoever is signed in. */
interface OwnedData {
  refreshServerBots(): Promise<void>;
}

/** After a sign-in: takes the user, and shows everything as theirs. */
export function enterAccount(user: AuthUser, provider: OwnedData): ReconciledProfile {
  if (user.id !== readUserId()) {
    // Somebody else may still be signed in, here or in another tab.
    setPageOwner(user.id);
    noteSignedIn(false);
  }
  setAuthSession({ status: "signedIn", user });
  raiseAppEvent(ACCOUNT_ENTERED_EVENT);
  ownerChanged(provider);
  return reconcileProfile(user);
}

/** After a sign-in or a move: asks again for everything that belongs to an owner. */
export function ownerChanged(provider: OwnedData): void {
  announceOwnerChanged();
  provider.refreshServerBots();
  refreshTradingAccounts();
}

/** What was left to say about the account that was left; said once. */
export function takeSignInNote(): SignInNote | null {
  const note = runStore.get(NOTE_KEY);
  runStore.remove(NOTE_KEY);
  return asOneOf(note, SIGN_IN_NOTES);
}
