import { Hono } from "hono";
import { beforeEach, expect, test, vi } from "vitest";
import {
  confirmSignup,
  fetchAuthSession,
  fetchPendingReset,
  fetchPendingSignup,
  requestPasswordReset,
  resetPassword,
  saveAccountProfile,
  signInWithPassword,
  signOutOfAccount,
  startSignup,
} from "../../src/accounts/authClient";
import { fetchMoveState, moveBrowserData } from "../../src/accounts/move/moveClient";
import {
  changeAccountPassword,
  confirmAuthenticatorChange,
  confirmSetPassword,
  deleteOwnAccount,
  fetchSecurityState,
  renewBackupCodes,
  startAuthenticatorChange,
  startSetPassword,
  turnOffAuthenticator,
} from "../../src/accounts/securityClient";
import { createSite, type Site } from "../site";
import { authRoutes } from "./authRoutes";
import { totpCode } from "./totp";

const EMAIL = "ann@mail.example";
const PASSWORD = "correct horse";
const signIn = (code = "", password = PASSWORD) =>
  signInWithPassword({ email: EMAIL, password, code, locale: "en" });

let site: Site;
let useDevice: (name: string) => void;

/** The app's own client talks to a new site, from one device or another. */
beforeEach(() => {
  vi.useFakeTimers({ toFake: ["Date"] });
  vi.spyOn(console, "log").mockReturnValue();
  site = createSite();
  const api = new Hono().route("/api/auth", authRoutes(site));
  const cookies = new Map<string, string>();
  let device = "phone";
  useDevice = (name) => {
    device = name;
  };
  vi.stubGlobal("fetch", async (path: string, options: RequestInit) => {
    const headers = new Headers(options.headers);
    headers.set("cookie", cookies.get(device) ?? "");
    const reply = await api.request(path, { ...options, headers });
    const cookie = reply.headers.get("set-cookie");
    if (cookie) cookies.set(device, cookie.split(";")[0] ?? "");
    return reply;
  });
});

const lastCode = () => site.mails.at(-1)?.code ?? "";
const wait = (minutes: number) => vi.setSystemTime(Date.now() + minutes * 60_000);

async function signUp() {
  await startSignup(EMAIL, PASSWORD, "en");
  return confirmSignup(lastCode(), "en");
}

async function turnOnAuthenticator() {
  const setup = await startAuthenticatorChange({ password: PASSWORD, code: "" });
  if (setup.kind !== "started") throw new Error(setup.kind);
  const done = await confirmAuthenticatorChange(totpCode(setup.secret), false);
  return {
    code: () => totpCode(setup.secret),
    backupCodes: "backupCodes" in done ? done.backupCodes : [],
  };
}

test("an e-mailed code makes an account and signs it in", async () => {
  expect(await startSignup("ann@mail", PASSWORD, "en")).toEqual({
    kind: "invalid_email",
    reason: "invalid",
  });
  expect(await startSignup(EMAIL, EMAIL, "en")).toEqual({
    kind: "weak_password",
    reason: "sameAsEmail",
  });
  expect(await startSignup(EMAIL, PASSWORD, "en")).toEqual({ kind: "started", expiresInSec: 900 });
  expect(await fetchPendingSignup()).toEqual({ email: EMAIL, expiresInSec: 900 });
  expect(await confirmSignup("no", "en")).toMatchObject({ kind: "wrong_code", attemptsLeft: 4 });
  expect(await confirmSignup(lastCode(), "en")).toMatchObject({
    kind: "ok",
    user: { email: EMAIL },
  });
  expect(await fetchAuthSession()).toMatchObject({ status: "signedIn", user: { email: EMAIL } });
  expect(await startSignup(EMAIL, PASSWORD, "en")).toEqual({ kind: "email_taken" });
});

test("a sign-up code ends with its time and with its tries", async () => {
  await startSignup(EMAIL, PASSWORD, "en");
  wait(15);
  expect(await fetchPendingSignup()).toBeNull();
  expect(await confirmSignup(lastCode(), "en")).toEqual({ kind: "expired" });
  await startSignup(EMAIL, PASSWORD, "en");
  for (let tries = 0; tries < 5; tries++) await confirmSignup("no", "en");
  expect(await confirmSignup(lastCode(), "en")).toEqual({ kind: "expired" });
  await startSignup(EMAIL, PASSWORD, "en");
  expect(await startSignup(EMAIL, PASSWORD, "en")).toEqual({ kind: "too_many_codes" });
});

test("eight failures lock an address for a quarter of an hour", async () => {
  await signUp();
  for (let tries = 0; tries < 8; tries++) {
    expect(await signIn("", "wrong")).toEqual({ kind: "wrong_credentials" });
  }
  expect(await signIn()).toEqual({ kind: "locked", retryAfterSec: 900 });
  wait(15);
  expect(await signIn()).toMatchObject({ kind: "ok" });
});

test("the authenticator asks for its code or for a backup code, each good for once", async () => {
  await signUp();
  expect(await signIn("123456")).toEqual({ kind: "authenticator_off" });
  const { code, backupCodes } = await turnOnAuthenticator();
  expect(backupCodes).toHaveLength(10);
  const backup = backupCodes?.[0]?.toLowerCase() ?? "";
  useDevice("tablet");
  expect(await signIn()).toEqual({ kind: "second_factor_needed" });
  expect(await signIn("abcde-23456")).toEqual({ kind: "wrong_code" });
  expect(await signIn(code())).toMatchObject({ kind: "ok", usedBackupCode: false });
  expect(await signIn(backup)).toMatchObject({
    kind: "ok",
    usedBackupCode: true,
    backupCodesLeft: 9,
  });
  useDevice("laptop");
  expect(await signIn(backup)).toEqual({ kind: "wrong_code" });

  useDevice("tablet");
  const recheck = { password: PASSWORD, code: code() };
  expect(await renewBackupCodes(recheck)).toMatchObject({ kind: "ok" });
  expect(await fetchSecurityState()).toMatchObject({ authenticator: true, backupCodesLeft: 10 });
  expect(await turnOffAuthenticator(recheck)).toEqual({ kind: "ok" });
  expect(await signIn()).toMatchObject({ kind: "ok" });
});

test("a reset takes the e-mailed code and the second factor, and signs other devices out", async () => {
  await signUp();
  const { code } = await turnOnAuthenticator();
  useDevice("tablet");
  expect(await requestPasswordReset(EMAIL, "en")).toEqual({ kind: "sent", expiresInSec: 1800 });
  expect(await fetchPendingReset()).toBe(1800);
  const reset = { code: lastCode(), secondCode: "", newPassword: "battery staple" };
  expect(await resetPassword({ ...reset, code: "no" })).toMatchObject({
    part: "email",
    attemptsLeft: 4,
  });
  expect(await resetPassword(reset)).toEqual({ kind: "second_factor_needed" });
  expect(await resetPassword({ ...reset, secondCode: "no" })).toMatchObject({
    part: "second",
    attemptsLeft: 3,
  });
  expect(await resetPassword({ ...reset, secondCode: code() })).toMatchObject({ kind: "ok" });
  expect(await fetchPendingReset()).toBeNull();
  useDevice("phone");
  expect(await fetchAuthSession()).toEqual({ status: "signedOut", google: false });
});

test("a reset doesn't tell whether an address has an account", async () => {
  expect(await requestPasswordReset(EMAIL, "en")).toEqual({ kind: "sent", expiresInSec: 1800 });
  expect(site.mails).toEqual([]);
  const reset = { code: "12345678", secondCode: "", newPassword: "battery staple" };
  expect(await resetPassword(reset)).toMatchObject({ kind: "wrong_code", attemptsLeft: 4 });
});

test("an account made with Google gets its first password by e-mail", async () => {
  site.scenario.googleAccounts = [EMAIL];
  await signUp();
  expect(await fetchSecurityState()).toMatchObject({ password: false, google: true });
  expect(await startSetPassword("en")).toEqual({ kind: "sent", expiresInSec: 1800 });
  const change = { code: lastCode(), newPassword: PASSWORD };
  expect(await confirmSetPassword(change)).toEqual({ kind: "ok" });
  expect(await fetchSecurityState()).toMatchObject({ password: true, google: true });
  expect(await startSetPassword("en")).toEqual({ kind: "has_password" });
  expect(await signIn()).toMatchObject({ kind: "ok" });
});

test("a signed-in user changes the account, leaves it and deletes it", async () => {
  const account = await signUp();
  if (account.kind !== "ok") throw new Error(account.kind);
  expect(
    await saveAccountProfile(account.user.id, { displayName: " Ann  Lee ", avatarColor: "rose" }),
  ).toMatchObject({
    displayName: "Ann Lee",
    avatarColor: "rose",
  });
  const change = { currentPassword: PASSWORD, newPassword: "battery staple", code: "" };
  expect(await changeAccountPassword(change)).toEqual({ kind: "ok" });
  expect(await signOutOfAccount(true)).toBe(true);
  expect(await changeAccountPassword(change)).toEqual({ kind: "signed_out" });
  await signIn("", "battery staple");
  expect(await deleteOwnAccount({ password: "battery staple", code: "" })).toEqual({ kind: "ok" });
  expect(await fetchAuthSession()).toEqual({ status: "signedOut", google: false });
  expect(await startSignup(EMAIL, PASSWORD, "en")).toEqual({ kind: "email_taken" });
});

test("what the bot server keeps for a device moves into the account", async () => {
  await fetchAuthSession();
  const [visitor] = site.visitors.all();
  const device = site.bots.of(visitor?.key ?? "");
  device.wallet = { balanceUsd: 5000, startingBalanceUsd: 5000, setAt: null, currency: "USD" };
  const user = await signUp();
  expect(await fetchMoveState()).toMatchObject({ browser: { wallet: { balanceUsd: 5000 } } });
  expect(await moveBrowserData("browser")).toEqual({ kind: "ok", accountIds: {} });
  expect(await moveBrowserData("browser")).toEqual({ kind: "nothing_to_move" });
  expect(await fetchMoveState()).toEqual({ kind: "ok", browser: null, open: null });
  const owner = user.kind === "ok" ? user.user.id : "";
  expect(site.bots.of(owner).wallet?.balanceUsd).toBe(5000);
});
