import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { appendSimEvent, readSimJournal } from "../bots/journal/journal";
import { onAppEvent } from "../platform/appEvents";
import { setForeground } from "../platform/browser/testServices";
import { ACCOUNT_LEFT_EVENT, readPageOwner, setPageOwner } from "../platform/requests/ownerFetch";
import { testSite } from "../platform/requests/testSite";
import { restartApp } from "../platform/restart";
import { router } from "../platform/router/router";
import { browserStore } from "../platform/stores/browserStore";
import { LIVE_DRAFT_KEY } from "../platform/stores/ownerRecords";
import {
  askAuthSession,
  enterAccount,
  leaveAccount,
  readAuthSession,
  setAuthSession,
  takeSignInNote,
  updateUser,
} from "./authSession";

const ANN = {
  id: "usr_ann",
  email: "ann@mail.example",
  displayName: "Ann",
  avatarColor: "blue",
  locale: "en",
  theme: "dark",
  createdAtMs: 1,
} as const;
const provider = { refreshServerBots: async () => {} };
const SIGNED_OUT = { ok: true, enabled: true, available: true, signedIn: false, google: false };

let site: ReturnType<typeof testSite>;
const answer = (body: object) => {
  site.answers["*"] = body;
};

beforeEach(() => {
  vi.useFakeTimers();
  leaveAccount("signedOut", "/");
  localStorage.clear();
  sessionStorage.clear();
  setPageOwner(null);
  site = testSite();
});

afterEach(() => {
  vi.useRealTimers();
});

test("an unavailable session is asked for again at the return to the app", async () => {
  await askAuthSession();
  answer(SIGNED_OUT);
  setForeground(false);
  setForeground(true);
  await vi.advanceTimersByTimeAsync(0);
  expect(readAuthSession().status).toBe("signedOut");
  setForeground(true);
  expect(site.asked).toHaveLength(2);
});

test("an unavailable session is asked for again, ever more rarely", async () => {
  await askAuthSession();
  for (const [index, wait] of [3, 10, 30, 60, 60].entries()) {
    await vi.advanceTimersByTimeAsync(wait * 1000 - 1);
    expect(site.asked).toHaveLength(index + 1);
    await vi.advanceTimersByTimeAsync(1);
    expect(site.asked).toHaveLength(index + 2);
  }
  answer(SIGNED_OUT);
  await vi.advanceTimersByTimeAsync(600_000);
  expect(site.asked).toHaveLength(7);
  expect(readPageOwner()).toBe("browser");
});

test("a sign-in beats a session answer that is still on its way", async () => {
  answer(SIGNED_OUT);
  const asking = askAuthSession();
  setAuthSession({ status: "signedIn", user: ANN });
  await asking;
  expect(readAuthSession()).toEqual({ status: "signedIn", user: ANN });
  expect(readPageOwner()).toBe("usr_ann");
});

test("a changed user counts only while the same user is signed in", () => {
  const renamed = { ...ANN, displayName: "Anne" };
  setAuthSession({ status: "signedIn", user: { ...ANN, id: "usr_bea" } });
  updateUser(renamed);
  expect(readAuthSession()).toMatchObject({ user: { id: "usr_bea" } });
  setAuthSession({ status: "signedIn", user: ANN });
  updateUser(renamed);
  expect(readAuthSession()).toMatchObject({ user: renamed });
  leaveAccount("signedOut", "/signin");
  updateUser(renamed);
  expect(readAuthSession()).toEqual({ status: "loading" });
});

test("a session that ended elsewhere takes what belongs to the account with it", async () => {
  const left = vi.fn();
  const stop = onAppEvent(ACCOUNT_LEFT_EVENT, left);
  const belongings = ["notices_v1", "profile_own", "trading_account_v1"];
  for (const name of [...belongings, "theme"]) localStorage.setItem(`halvoquin_${name}`, "");
  appendSimEvent({ id: "device", botId: "bot_mb2x1q0k", kind: "stop", atUtc: 1 });
  appendSimEvent({ id: "server", botId: `bot_${"0".repeat(26)}`, kind: "stop", atUtc: 2 });
  const keys = () => browserStore.keys().sort();
  const before = keys();
  answer(SIGNED_OUT);

  await askAuthSession();
  expect(keys()).toEqual(before);
  expect(left).not.toHaveBeenCalled();

  setAuthSession({ status: "signedIn", user: ANN });
  await askAuthSession();
  expect(keys()).toEqual(["halvoquin_sim_journal_v1", "halvoquin_theme"]);
  expect(readSimJournal().map((event) => event.id)).toEqual(["device"]);
  expect(left).toHaveBeenCalledOnce();
  stop();
});

test("whoever signs in right after somebody else finds nothing of theirs", () => {
  enterAccount(ANN, provider);
  localStorage.setItem("halvoquin_notices_v1", "[]");
  updateUser({ ...ANN, displayName: "Anne" });
  expect(localStorage.getItem("halvoquin_notices_v1")).toBe("[]");
  enterAccount({ ...ANN, id: "usr_bea" }, provider);
  expect(localStorage.getItem("halvoquin_notices_v1")).toBeNull();
  expect(localStorage.getItem("hq_signed_in")).toBe("1");

  // This tab knows of nobody, but another one has signed somebody in.
  setAuthSession({ status: "signedOut", google: false });
  localStorage.setItem("hq_signed_in", "1");
  localStorage.setItem("halvoquin_notices_v1", "[]");
  enterAccount(ANN, provider);
  expect(localStorage.getItem("halvoquin_notices_v1")).toBeNull();
});

test("but keeps what is theirs when they have signed in elsewhere", async () => {
  setAuthSession({ status: "signedIn", user: ANN });
  localStorage.setItem("halvoquin_notices_v1", "[]");
  answer({ ...SIGNED_OUT, signedIn: true, user: { ...ANN, id: "usr_bea" } });
  await askAuthSession();
  expect(readAuthSession()).toMatchObject({ user: { id: "usr_bea" } });
  expect(localStorage.getItem("halvoquin_notices_v1")).toBe("[]");
});

test("leaving an account forgets the session and leaves one note", () => {
  setAuthSession({ status: "signedIn", user: ANN });
  leaveAccount("deleted", "/signin");
  expect(readAuthSession()).toEqual({ status: "loading" });
  expect(router.place.pathname).toBe("/signin");
  expect(localStorage.getItem("hq_signed_in")).toBeNull();
  expect(takeSignInNote()).toBe("deleted");
  expect(takeSignInNote()).toBeNull();
});

test("only the restart after an owner-changed refusal asks again, for everything", async () => {
  const left = vi.fn();
  const stop = onAppEvent(ACCOUNT_LEFT_EVENT, left);
  answer(SIGNED_OUT);
  setPageOwner("usr_ann");
  restartApp();
  expect(site.asked).toEqual([]);
  setPageOwner("stale");
  restartApp();
  await vi.advanceTimersByTimeAsync(0);
  expect(site.requests()).toEqual(["GET /api/auth/session", "GET /api/accounts"]);
  expect(readPageOwner()).toBe("browser");
  expect(left).toHaveBeenCalledOnce();
  stop();
});

test("a form outlasts a sign-in that only a refusal brings to light, but no change of user", async () => {
  const draftAfterSignIn = async (id: string) => {
    sessionStorage.setItem(LIVE_DRAFT_KEY, "{}");
    answer({ ...SIGNED_OUT, signedIn: true, user: { ...ANN, id } });
    setPageOwner("stale");
    restartApp();
    await vi.advanceTimersByTimeAsync(0);
    return sessionStorage.getItem(LIVE_DRAFT_KEY);
  };
  expect(await draftAfterSignIn("usr_ann")).toBe("{}");
  expect(await draftAfterSignIn("usr_bea")).toBeNull();
});
