import { readFile } from "node:fs/promises";
import { expect, type Page, test } from "@playwright/test";
import { totpCode } from "../site/auth/totp";
import { enterNewAccount, mailedCode, newEmail, PASSWORD, post, signUp } from "./accounts";
import { holdAnswers, loseAnswer } from "./lateAnswers";
import { botServer, giveBalance, setScenario } from "./site";

/** Opens the settings of a new account. */
async function openSettings(page: Page, email = newEmail()): Promise<string> {
  await enterNewAccount(page, email);
  await page.goto("/account?tab=settings");
  return email;
}

async function signIn(page: Page, email: string): Promise<void> {
  await page.getByTestId("account-signout").click();
  await expect(page.getByTestId("account-signin-note")).toHaveText("Signed out.");
  await expect(page.getByTestId("account-signin-note")).toBeInViewport();
  await page.getByTestId("account-signin-start").click();
  await page.getByTestId("signin-email").fill(email);
  await page.getByTestId("signin-password").fill(PASSWORD);
  await page.getByTestId("signin-submit").click();
}

/** Begins to set up an authenticator app, and gives the key that it takes. */
async function beginSetup(page: Page, code?: string): Promise<string> {
  await page.getByTestId("security-authenticator-open").click();
  await page.getByTestId("security-authenticator-password").fill(PASSWORD);
  if (code) await page.getByTestId("security-authenticator-code").fill(code);
  await page.getByTestId("security-authenticator-submit").click();
  return (await page.getByTestId("setup-key").innerText()).replaceAll(" ", "");
}

test("a new user takes a name, and comes back with a code of either kind", async ({ page }) => {
  const email = newEmail();
  await signUp(page, email);
  await page.getByTestId("signin-to-account").click();
  await page.getByTestId("profile-name-input").fill("  Ann   Lee ");
  await page.getByTestId("profile-color-rose").click();
  await page.getByTestId("profile-save").click();
  await expect(page.getByTestId("profile-status")).toContainText("and in your account");
  await expect(page.getByTestId("profile-name-input")).toHaveValue("Ann Lee");
  await expect(page.getByTestId("profile-avatar")).toHaveText("AL");

  await page.getByTestId("security-authenticator-open").click();
  await page.getByTestId("security-authenticator-password").fill("wrong");
  await page.getByTestId("security-authenticator-submit").click();
  await expect(page.getByTestId("security-authenticator-error")).toHaveText(
    "The password is not right.",
  );
  await page.getByTestId("security-authenticator-password").fill(PASSWORD);
  await page.getByTestId("security-authenticator-submit").click();
  const key = (await page.getByTestId("setup-key").innerText()).replaceAll(" ", "");
  await page.getByTestId("setup-code").fill(totpCode(key));
  await page.getByTestId("setup-submit").click();

  // Codes that are told only once outlast a slip of the finger.
  const backupCode = await page.getByTestId("backup-code").first().innerText();
  await page.keyboard.press("Escape");
  await expect(page.getByTestId("backup-code").first()).toHaveText(backupCode);
  await page.getByTestId("mobile-tab-strategies").click();
  await page.goBack();
  await expect(page.getByTestId("backup-code").first()).toHaveText(backupCode);
  await page.getByTestId("backup-saved").press("Space");
  await page.getByTestId("backup-continue").click();
  await expect(page.getByTestId("security-authenticator-state")).toContainText("10 backup codes");

  await signIn(page, email);
  await page.getByTestId("signin-code").fill("12345");
  await page.getByTestId("signin-submit").click();
  await expect(page.getByTestId("signin-error")).toContainText("Enter the 6 digits");
  await page.getByTestId("signin-code").fill(totpCode(key));
  await page.getByTestId("signin-submit").click();
  await page.getByTestId("signin-to-account").click();
  await signIn(page, email);
  await page.getByTestId("signin-use-backup").click();
  await page.getByTestId("signin-code").fill(backupCode);
  await page.getByTestId("signin-submit").click();
  await expect(page.getByTestId("signin-backup-left")).toContainText("9 left");
  await expect(page.getByTestId("profile-avatar")).toHaveText("AL");
});

test("a name that didn't reach the account goes there later", async ({ page }) => {
  await openSettings(page);
  await page.route("**/api/auth/profile", (route) => route.abort());
  await page.getByTestId("profile-name-input").fill("Ann");
  await page.getByTestId("profile-save").click();
  await expect(page.getByTestId("profile-status")).toContainText("could not be updated");
  await page.unroute("**/api/auth/profile");
  await page.reload();
  await expect(page.getByTestId("profile-status")).toContainText("and in your account");
  const session = await page.request.get("/api/auth/session");
  expect(await session.json()).toMatchObject({ user: { displayName: "Ann" } });
});

test("a changed password takes a right code", async ({ page }) => {
  const email = await openSettings(page);
  await expect(page.getByTestId("security-authenticator-state")).toContainText("is off");
  const { secret } = await post(page, "totp/start", { password: PASSWORD, code: "" });
  await post(page, "totp/confirm", { code: totpCode(secret) });

  // The page doesn't know of the authenticator yet.
  await page.getByTestId("security-password-open").click();
  await page.getByTestId("security-current-password").fill(PASSWORD);
  await page.getByTestId("security-new-password").fill("battery staple");
  await page.getByTestId("security-new-password-repeat").fill("battery staple");
  await page.getByTestId("security-password-submit").click();
  await expect(page.getByTestId("security-password-error")).toContainText("asks for a code");
  await page.getByTestId("security-password-code").fill("ABCDE-23456");
  await page.getByTestId("security-password-submit").click();
  await expect(page.getByTestId("security-password-error")).toContainText("That code is not right");
  await page.getByTestId("security-password-code").fill(totpCode(secret));
  await page.getByTestId("security-password-submit").click();
  await expect(page.getByTestId("security-note")).toContainText("Password changed.");

  const login = { email, password: "battery staple", code: totpCode(secret), locale: "en" };
  expect(await post(page, "login", login)).toMatchObject({ ok: true });
});

test("a lost answer costs neither the backup codes nor the phone that has the app", async ({
  page,
}) => {
  await openSettings(page);
  const key = await beginSetup(page);
  await loseAnswer(page, "**/totp/confirm");
  await page.getByTestId("setup-code").fill(totpCode(key));
  await page.getByTestId("setup-submit").click();

  await expect(page.getByTestId("security-codes-form")).toContainText("lost on the way");
  await page.getByTestId("security-codes-password").fill(PASSWORD);
  await page.getByTestId("security-codes-code").fill(totpCode(key));
  await page.getByTestId("security-codes-submit").click();
  await expect(page.getByTestId("backup-code")).toHaveCount(10);

  // After a lost answer nobody may take the new phone for the wrong one.
  const backupCode = await page.getByTestId("backup-code").first().innerText();
  await page.getByTestId("backup-saved").click();
  await page.getByTestId("backup-continue").click();
  const newKey = await beginSetup(page, backupCode);
  await loseAnswer(page, "**/totp/confirm");
  await page.getByTestId("setup-code").fill(totpCode(newKey));
  await page.getByTestId("setup-submit").click();
  await expect(page.getByTestId("setup-error")).toContainText("may already be in force");
  await page.getByTestId("setup-cancel").click();
  await expect(page.getByTestId("security-note")).toContainText("may already be in force");
});

test("an account made with Google gets a password, though the answer is lost", async ({ page }) => {
  const email = newEmail();
  await setScenario(page, { googleAccounts: [email] });
  await openSettings(page, email);
  await page.getByTestId("delete-account-open").click();
  await page.getByTestId("delete-account-understood").click();
  await expect(page.getByTestId("delete-account-google")).toContainText("Set a password");

  await page.getByTestId("security-set-open").click();
  await page.getByTestId("security-set-send").click();
  await expect(page.getByTestId("security-set-sent")).toContainText("30 minutes");
  await page.getByTestId("security-set-code").fill(await mailedCode(page, email));
  await page.getByTestId("security-set-password").fill(PASSWORD);
  await page.getByTestId("security-set-password-repeat").fill(PASSWORD);
  await loseAnswer(page, "**/password/set/confirm");
  await page.getByTestId("security-set-submit").click();
  await expect(page.getByTestId("security-note")).toContainText("Password set.");
  await expect(page.getByTestId("security-google")).toBeVisible();
  await expect(page.getByTestId("delete-account-password")).toBeVisible();
});

test("a user takes the data along, and leaves nothing behind", async ({ page }) => {
  const email = await openSettings(page);
  await giveBalance(page);
  await page.getByTestId("profile-name-input").fill("Ann");
  await page.getByTestId("profile-save").click();
  await expect(page.getByTestId("profile-status")).toContainText("and in your account");

  const [download] = await Promise.all([
    page.waitForEvent("download"),
    page.getByTestId("data-export").click(),
  ]);
  const file = JSON.parse(await readFile(await download.path(), "utf8"));
  expect(JSON.parse(file.entries.halvoquin_profile_v1).displayName).toBe("Ann");
  expect(file.server.wallet.balanceUsd).toBe(5000);
  await expect(page.getByTestId("data-message")).toHaveText(
    `Exported ${download.suggestedFilename()}.`,
  );

  const refuse = { status: 409, json: { error: { code: "halted" } } };
  await page.route("**/api/bots/me", (route) => route.fulfill(refuse), { times: 1 });
  await page.getByTestId("data-clear").click();
  await expect(page.getByTestId("data-clear-server")).toContainText("your account's bots");
  await page.getByTestId("data-clear-apply").click();
  await expect(page.getByTestId("data-message")).toContainText("nothing was deleted");
  await page.getByTestId("data-clear").click();
  await page.getByTestId("data-clear-apply").click();
  await expect(page.getByTestId("data-clear-confirm")).toBeHidden();
  // The account has kept its own profile, and every place shows it.
  await expect(page.getByTestId("profile-avatar")).toHaveText("A");
  await expect(page.getByTestId("profile-name-input")).toHaveValue("Ann");
  await expect(page.getByTestId("account-signin-email")).toContainText(email);
  expect((await botServer(page)).wallet).toBeNull();

  await page.getByTestId("profile-name-input").fill("Lee");
  await page.getByTestId("profile-save").click();
  await expect(page.getByTestId("profile-avatar")).toHaveText("L");
  await page.getByTestId("delete-account-open").click();
  await page.getByTestId("delete-account-submit").click();
  await expect(page.getByTestId("delete-account-error")).toHaveText("Tick the box first.");
  await page.getByTestId("delete-account-understood").click();
  await page.getByTestId("delete-account-password").fill(PASSWORD);
  await page.getByTestId("delete-account-submit").click();
  await expect(page.getByTestId("signin-note")).toHaveText("Your account was deleted.");
  await expect(page.getByTestId("profile-avatar")).toHaveText("G");
  const login = { email, password: PASSWORD, code: "", locale: "en" };
  expect(await post(page, "login", login)).toMatchObject({ error: "wrong_credentials" });
});

test("nothing goes before the question could name it", async ({ page }) => {
  const release = await holdAnswers(page, "**/api/bots");
  await openSettings(page);
  await page.getByTestId("data-clear").click();
  await page.getByTestId("data-clear-apply").click();
  await expect(page.getByTestId("data-message")).toContainText("nothing was deleted");
  release();

  const run = {
    id: `bot_${"0".repeat(26)}`,
    name: "Gold run",
    engine: "trend",
    symbol: "XAUUSD",
    mode: "pilot",
    status: "running",
    venue: "account",
    accountId: `acc_${"0".repeat(26)}`,
  };
  await page.route("**/api/bots", (route) =>
    route.fulfill({ json: { enabled: true, bots: [run] } }),
  );
  await page.reload();
  await page.getByTestId("data-clear").click();
  await expect(page.getByTestId("data-clear-orders")).toContainText("stay open at the broker");
});
