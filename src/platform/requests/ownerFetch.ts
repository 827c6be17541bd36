import { asRecord } from "../fields";
import { isRecent } from "../isRecent";
import { restartApp } from "../restart";
import { runStore } from "../stores/browserStore";

/** Names the owner that a request is meant for, so that the site can refuse any other. */
export const OWNER_HEADER = "x-halvoquin-owner";
/** The page owner while nobody is signed in. */
export const BROWSER_OWNER = "browser";
/** The page owner after a refusal, until the site has said who is signed in. */
export const STALE_OWNER = "stale";
/** Raised when the device has left an account, whose records must go from every screen. */
export const ACCOUNT_LEFT_EVENT = "halvoquin:account-left";
/** Raised when somebody has signed in, before their records are asked for. */
export const ACCOUNT_ENTERED_EVENT = "halvoquin:account-entered";

/** The site's refusal (409) of a request for another owner than the one behind the cookies. */
export const OWNER_CHANGED = "owner_changed";

const RESTARTED_AT_KEY = "halvoquin_owner_reload";
const RESTART_PAUSE_MS = 20_000;

let pageOwner: string | null = null;
let ownerChanges = 0;

/** The signed-in user's id, "browser", "stale" after a refusal, or null while it isn't known. */
export function readPageOwner(): string | null {
  return pageOwner;
}

export function setPageOwner(owner: string | null): void {
  pageOwner = owner;
}

/** Runs a call that may change who is signed in; until it has ended, requests name no owner. */
export async function whileOwnerChanges<T>(
  call: () => Promise<T>,
  isSuccess: (result: T) => boolean,
): Promise<T> {
  const before = pageOwner;
  ownerChanges += 1;
  try {
    const result = await call();
    if (isSuccess(result) && pageOwner === before) pageOwner = null;
    return result;
  } finally {
    ownerChanges -= 1;
  }
}

/** `fetch` for what the site keeps for an owner: restarts the app when the owner has changed. */
export const ownerFetch: typeof fetch = async (target, options) => {
  const owner = ownerToSend();
  if (owner === null) return fetch(target, options);
  const headers = new Headers(options?.headers);
  headers.set(OWNER_HEADER, owner);
  const reply = await fetch(target, { ...options, headers });
  // A refusal that crossed with a change of owner says nothing about the new one.
  if (reply.status === 409 && (await isOwnerChanged(reply.clone())) && owner === ownerToSend()) {
    restartForNewOwner();
  }
  return reply;
};

function ownerToSend(): string | null {
  return ownerChanges > 0 ? null : pageOwner;
}

async function isOwnerChanged(reply: Response): Promise<boolean> {
  const error = asRecord(await reply.json().catch(() => null))?.error;
  return error === OWNER_CHANGED || asRecord(error)?.code === OWNER_CHANGED;
}

function restartForNewOwner(): void {
  pageOwner = STALE_OWNER;
  if (isRecent(Number(runStore.get(RESTARTED_AT_KEY)), RESTART_PAUSE_MS)) return;
  runStore.set(RESTARTED_AT_KEY, String(Date.now()));
  restartApp();
}
