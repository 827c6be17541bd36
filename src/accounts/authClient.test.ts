import { beforeEach, expect, test, vi } from "vitest";
import { readPageOwner, setPageOwner } from "../platform/requests/ownerFetch";
import { SILENCE, testSite } from "../platform/requests/testSite";
import {
  addBrowserProfileToAccount,
  confirmSignup,
  fetchAuthSession,
  fetchPendingReset,
  fetchPendingSignup,
  requestPasswordReset,
  resetPassword,
  signInWithPassword,
  signOutOfAccount,
  startSignup,
} from "./authClient";
import { fetchMoveState, moveBrowserData, stopBrowserBots } from "./move/moveClient";

const USER = { id: "usr_ann", email: "ann@mail.example" };
const CREDENTIALS = { email: USER.email, password: "correct horse", code: "" };
const signIn = () => signInWithPassword({ ...CREDENTIALS, locale: "en" });
const signUp = () => startSignup(USER.email, CREDENTIALS.password, "en");
const confirm = () => confirmSignup("123456", "en");
const unavailable = { kind: "unavailable" };

beforeEach(() => setPageOwner(null));

test.each([
  // Only the status that a call names counts as its success.
  [signUp, 200, { ok: true }, unavailable],
  [() => requestPasswordReset(USER.email, "en"), 200, { ok: true }, unavailable],
  [signIn, 200, { ok: true, user: { id: "usr_ann" } }, unavailable],
  [signIn, 429, { error: "locked", retryAfterSec: "120" }, { kind: "locked", retryAfterSec: 120 }],
  [signIn, 429, { error: "locked" }, { kind: "locked", retryAfterSec: 900 }],
  [signIn, 429, { error: { code: "locked" } }, { kind: "rate_limited" }],
  [
    signIn,
    400,
    { error: "invalid_email", reason: "odd" },
    { kind: "invalid_email", reason: "invalid" },
  ],
  [signUp, 400, { error: "weak_password" }, { kind: "weak_password", reason: "tooShort" }],
  [
    confirm,
    400,
    { error: "wrong_code", attemptsLeft: "2" },
    { kind: "wrong_code", attemptsLeft: 2 },
  ],
  [confirm, 400, { error: "wrong_code" }, { kind: "wrong_code", attemptsLeft: 0 }],
  [confirm, 401, { error: "signed_out" }, { kind: "signed_out" }],
  [fetchPendingReset, 200, { pending: true }, null],
  [
    fetchPendingSignup,
    200,
    { pending: true, email: USER.email },
    { email: USER.email, expiresInSec: 900 },
  ],
  [
    fetchAuthSession,
    200,
    { ok: true, enabled: true, available: true, signedIn: true, user: { ...USER, id: 7 } },
    { status: "signedOut", google: false },
  ],
  [fetchAuthSession, 200, { ok: true, enabled: 1, available: true }, { status: "off" }],
])("%s, answered %i with %j, comes to %j", async (call, status, body, result) => {
  testSite({ "*": Response.json(body, { status }) });
  const found = await call();
  if (result === null) expect(found).toBeNull();
  else expect(found).toMatchObject(result);
});

test("an odd user and odd device data are read with defaults", async () => {
  const odd = { ...USER, locale: "fr", theme: "Light", avatarColor: "red", createdAtMs: "1" };
  const { answers } = testSite({ "*": { ok: true, user: odd } });
  expect(await signIn()).toMatchObject({
    user: { displayName: "", locale: "zh-CN", theme: "dark", avatarColor: "gold", createdAtMs: 0 },
  });
  const browser = { bots: 2.5, running: -1, wallet: { balanceUsd: "100" }, activeOnAccounts: [{}] };
  answers["*"] = { ok: true, browser, open: false };
  expect(await fetchMoveState()).toMatchObject({
    browser: { bots: 0, running: 0, wallet: null, activeOnAccounts: [] },
    open: null,
  });
});

test("no answer, or one that takes too long, is a network failure", async () => {
  vi.useFakeTimers();
  const { answers } = testSite();
  expect(await signIn()).toEqual({ kind: "network" });
  answers["*"] = SILENCE;
  const slow = signIn();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await slow).toEqual({ kind: "network" });
  vi.useRealTimers();
});

test("what was done under a lost answer counts as done", async () => {
  const signedIn = { ok: true, enabled: true, available: true, signedIn: true, user: USER };
  const { answers } = testSite({
    "POST /api/auth/signup/confirm": Response.json({ error: "signup_expired" }, { status: 410 }),
    "POST /api/auth/login": Response.json({ error: "wrong_code" }, { status: 401 }),
    "GET /api/auth/session": signedIn,
    "GET /api/auth/move": { ok: true, browser: null, open: false },
  });
  expect(await confirm()).toMatchObject({ kind: "ok", user: USER });
  expect(await signIn()).toMatchObject({ kind: "ok", user: USER });
  // Nothing answers a reset here.
  const reset = { code: "12345678", secondCode: "", newPassword: CREDENTIALS.password };
  expect(await resetPassword(reset)).toMatchObject({ kind: "ok", user: USER });
  expect(await signOutOfAccount(false)).toBe(false);
  answers["GET /api/auth/session"] = { ...signedIn, signedIn: false };
  expect(await confirm()).toEqual({ kind: "expired" });
  expect(await signIn()).toEqual({ kind: "wrong_code" });
  expect(await signOutOfAccount(false)).toBe(true);

  expect(await moveBrowserData("browser")).toEqual({ kind: "ok", accountIds: {} });
  answers["GET /api/auth/move"] = { ok: true, browser: {}, open: false };
  expect(await moveBrowserData("browser")).toEqual({ kind: "network" });

  const stopping = { id: "1", name: "Gold grid", status: "stopping" };
  const leave = (...activeOnAccounts: object[]) => {
    answers["GET /api/auth/move"] = { ok: true, browser: { activeOnAccounts } };
  };
  leave(stopping);
  expect(await stopBrowserBots("browser")).toBe(true);
  leave(stopping, { ...stopping, status: "running" });
  expect(await stopBrowserBots("browser")).toBe(false);
});

test("a profile counts as added though the answer to it is lost", async () => {
  setPageOwner(USER.id);
  const look = { displayName: "Ann", avatarColor: "rose" } as const;
  const session = { ok: true, enabled: true, available: true, signedIn: true, user: USER };
  const { answers } = testSite({ "GET /api/auth/session": session });
  const add = () =>
    addBrowserProfileToAccount({ ...look, browserProfileId: "lcl_1", locale: "en", theme: "dark" });
  expect(await add()).toBeNull();
  answers["GET /api/auth/session"] = { ...session, user: { ...USER, ...look } };
  expect(await add()).toMatchObject(look);
});

test("requests name a signed-in owner, and a sign-in leaves the owner to be found out", async () => {
  const { answers, asked } = testSite({
    "*": Response.json({ error: "wrong_credentials" }, { status: 401 }),
  });
  const sentOwner = () => asked.at(-1)?.headers.get("x-halvoquin-owner");
  for (const [owner, sent] of [
    ["usr_ann", "usr_ann"],
    ["stale", "stale"],
    ["browser", null],
  ] as const) {
    setPageOwner(owner);
    await signIn();
    expect(sentOwner()).toBe(sent);
    expect(readPageOwner()).toBe(owner);
  }
  answers["*"] = { ok: true };
  await signIn();
  expect(readPageOwner()).toBeNull();
});
