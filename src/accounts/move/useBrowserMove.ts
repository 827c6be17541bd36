import { useEffect } from "react";
import { onAppEvent } from "../../platform/appEvents";
import { ACCOUNT_LEFT_EVENT } from "../../platform/requests/ownerFetch";
import { createStore, useStore } from "../../platform/stores/createStore";
import { useAuthSession, userIdOf } from "../authSession";
import { type BrowserData, botsOnAccounts, fetchMoveState, type OpenMove } from "./moveClient";

const POLL_MS = 4000;
/** Until the next try when the site couldn't say. */
const RETRY_MS = 15_000;
const NONE: BrowserMoveState = { status: "none" };

/** What the site keeps for this device outside the signed-in account. */
type BrowserMoveState =
  | { status: "none" }
  | { status: "loading" }
  | { status: "ready"; browser: BrowserData | null; open: OpenMove | null }
  | { status: "failed" };

const move = createStore<BrowserMoveState>(NONE);
let startedFor: string | null = null;
let requests = 0;

/** Asked for each signed-in user until the site answers, then again while something is under way. */
export function useBrowserMove(): BrowserMoveState {
  const userId = userIdOf(useAuthSession());
  const state = useStore(move);
  const retryMs = state.status === "failed" ? RETRY_MS : 0;
  const pauseMs = isUnderWay(state) ? POLL_MS : retryMs;

  useEffect(() => followUser(userId), [userId]);
  useEffect(() => {
    if (!pauseMs) return;
    let timer = setTimeout(poll, pauseMs);
    let stopped = false;
    async function poll() {
      if (document.visibilityState !== "hidden") await refreshBrowserMove();
      if (!stopped) timer = setTimeout(poll, pauseMs);
    }
    return () => {
      stopped = true;
      clearTimeout(timer);
    };
  }, [pauseMs]);

  return userId === null ? NONE : state;
}

export const readBrowserMove = move.get;

// Whoever signs in next is asked about anew: the device has gone on without the account.
onAppEvent(ACCOUNT_LEFT_EVENT, () => {
  startedFor = null;
});

/** Starts anew for another user, and after a failure whenever somebody looks again. */
export function followUser(userId: string | null): void {
  if (userId !== null && userId === startedFor && move.get().status !== "failed") return;
  startedFor = userId;
  requests += 1;
  move.set(userId === null ? NONE : { status: "loading" });
  if (userId !== null) refreshBrowserMove();
}

export async function refreshBrowserMove(): Promise<void> {
  const request = ++requests;
  const answer = await fetchMoveState();
  if (request !== requests) return;
  if (answer.kind === "ok") {
    move.set({ status: "ready", browser: answer.browser, open: answer.open });
  } else if (answer.kind === "signed_out") {
    move.set(NONE);
  } else if (move.get().status !== "ready") {
    move.set({ status: "failed" });
  }
}

/** Whether the site is stopping bots or moving data right now. */
export function isUnderWay(state: BrowserMoveState): boolean {
  if (state.status !== "ready") return false;
  const isStopping = botsOnAccounts(state).some((bot) => bot.status === "stopping");
  return isStopping || (state.open?.busy ?? false);
}
