import { expect, type Page, test } from "@playwright/test";
import { beginSignUp, enterNewAccount, mailedCode, newEmail, PASSWORD, signUp } from "./accounts";
import { holdAnswers, loseAnswer } from "./lateAnswers";
import { botServer, giveBalance } from "./site";

async function signOut(page: Page): Promise<void> {
  await page.goto("/signin");
  await page.getByTestId("signin-signout").click();
  await expect(page.getByTestId("signin-note")).toHaveText("Signed out.");
}

test("a sign-up survives a mistake and a reload", async ({ page }) => {
  const email = newEmail();
  await page.goto("/signin?mode=signup");
  await page.getByTestId("signup-email").fill(email);
  await page.getByTestId("signup-password").fill(PASSWORD);
  await page.getByTestId("signup-password-repeat").fill("Correct horse");
  await page.getByTestId("signup-continue").click();
  await expect(page.getByTestId("signup-error")).toHaveText("The two passwords are not the same.");
  await page.getByTestId("signup-password-repeat").fill(PASSWORD);
  await page.getByTestId("signup-continue").click();
  await expect(page.getByTestId("signup-code-sent")).toContainText(email);

  await page.reload();
  await page.getByTestId("signup-code").fill("000000");
  await page.getByTestId("signup-confirm").click();
  await expect(page.getByTestId("signup-code-error")).toContainText("4 tries left");
  await page.getByTestId("signup-code").fill(await mailedCode(page, email));
  await page.getByTestId("signup-confirm").click();
  await expect(page.getByTestId("signin-done")).toBeVisible();
});

test("a sign-up whose answer was lost ends signed in", async ({ page }) => {
  const email = newEmail();
  await beginSignUp(page, email);
  await loseAnswer(page, "**/signup/confirm");
  await page.getByTestId("signup-confirm").click();
  await expect(page.getByTestId("signup-code-error")).toContainText("Could not reach");
  await page.getByTestId("signup-code").fill(await mailedCode(page, email));
  await page.getByTestId("signup-confirm").click();
  await expect(page.getByTestId("signin-done-email")).toContainText(email);
});

test("a forgotten password is replaced", async ({ page }) => {
  const email = newEmail();
  await signUp(page, email);
  await signOut(page);
  await page.getByTestId("signin-email").fill(email);
  await page.getByTestId("signin-forgot").click();
  await page.getByTestId("forgot-send").click();
  await page.getByTestId("reset-code").fill(await mailedCode(page, email));
  await page.getByTestId("reset-password").fill("battery staple");
  await page.getByTestId("reset-password-repeat").fill("battery staple");
  await page.getByTestId("reset-submit").click();
  await expect(page).toHaveURL(/\/account$/);
  await page.goto("/signin");
  await expect(page.getByTestId("signin-already")).toContainText(email);
});

test("a sign-in asks for no code any more once the authenticator is off", async ({ page }) => {
  const email = newEmail();
  await signUp(page, email);
  await signOut(page);
  const isOn = { status: 401, json: { error: "second_factor_needed" } };
  await page.route("**/api/auth/login", (route) => route.fulfill(isOn), { times: 1 });
  await page.getByTestId("signin-email").fill(email);
  await page.getByTestId("signin-password").fill(PASSWORD);
  await page.getByTestId("signin-submit").click();
  await page.getByTestId("signin-code").fill("123456");
  await page.getByTestId("signin-submit").click();
  await expect(page.getByTestId("signin-error")).toContainText("was turned off");
  await page.getByTestId("signin-submit").click();
  await expect(page.getByTestId("signin-done")).toBeVisible();
});

test("the device's profile and data join a new account, which leaves nothing behind", async ({
  page,
}) => {
  const own = { v: 1, id: `lcl_${"0".repeat(20)}`, displayName: "Ann", avatarColor: "rose" };
  await page.goto("/signin");
  await page.evaluate(
    (text) => localStorage.setItem("halvoquin_profile_v1", text),
    JSON.stringify(own),
  );
  await giveBalance(page);

  await signUp(page, newEmail());
  await expect(page.getByTestId("signin-import-name")).toHaveText("Ann");
  await page.getByTestId("signin-import-add").click();
  await expect(page.getByTestId("signin-import-done")).toBeVisible();
  await expect(page.getByTestId("browser-data-list")).toContainText("5,000.00 USD");
  await page.getByTestId("browser-data-add").click();
  await expect(page.getByTestId("browser-data-done")).toBeVisible();
  await expect(page.getByTestId("browser-data-card")).toBeHidden();

  await signOut(page);
  expect((await botServer(page)).wallet).toBeNull();
  expect(await page.evaluate(() => localStorage.getItem("hq_signed_in"))).toBeNull();
});

test("an interrupted move goes on once nothing trades on an account any more", async ({ page }) => {
  const bot = { id: "1", name: "Gold grid", mode: "auto", status: "running" };
  const open = { error: "account_bots_active", moved: true, activeOnAccounts: [bot] };
  await page.route("**/api/auth/move", (route) =>
    route.request().method() === "GET"
      ? route.fulfill({ json: { ok: true, browser: null, open } })
      : route.fulfill({ status: 409, json: { error: "bot_limit", moved: true } }),
  );
  await page.route("**/api/auth/move/stop", (route) => {
    open.activeOnAccounts = [];
    return route.fulfill({ json: { ok: true } });
  });

  await page.clock.install();
  // The site is asked until it answers.
  await page.route("**/api/auth/move", (route) => route.abort(), { times: 1 });
  await signUp(page, newEmail());
  await expect(page.getByTestId("browser-data-failed")).toBeVisible();
  await page.clock.fastForward(15_000);
  await expect(page.getByTestId("browser-data-open-error")).toContainText("still active");
  await expect(page.getByTestId("browser-data-add")).toBeDisabled();
  await page.getByTestId("browser-data-abandon").click();
  await page.getByTestId("browser-data-stop").click();
  await expect(page.getByTestId("browser-data-abandon-confirm")).toBeHidden();
  await page.getByTestId("browser-data-stop-yes").click();
  await expect(page.getByTestId("browser-data-active")).toBeHidden();
  await page.getByTestId("browser-data-add").click();
  await expect(page.getByTestId("browser-data-error")).toContainText("too many");
  await expect(page.getByTestId("browser-data-added")).toContainText("Part of it");
});

test("a session that ended elsewhere is noticed, and what belonged to it goes", async ({
  page,
}) => {
  await signUp(page, newEmail());
  await page.request.post("/api/auth/signout", { data: { everywhere: true } });
  // The list of notices names bots, so it makes the app ask for them.
  await page.getByRole("button", { name: "Notifications" }).click();
  await expect(page.getByText("You are no longer signed in.")).toBeVisible();
  await expect(page.getByTestId("signin-tab-signin")).toBeVisible();
  expect(await page.evaluate(() => localStorage.getItem("hq_signed_in"))).toBeNull();
  const [request] = await Promise.all([
    page.waitForRequest("**/api/bots"),
    page.evaluate(() => window.dispatchEvent(new Event("focus"))),
  ]);
  expect(request.headers()["x-halvoquin-owner"]).toBe("browser");
});

/** Opens a page after the session has ended elsewhere; the result lets the app hear of that. */
async function openWithEndedSession(page: Page, path: string): Promise<() => void> {
  await signUp(page, newEmail());
  await page.request.post("/api/auth/signout", { data: { everywhere: true } });
  const release = await holdAnswers(page, "**/api/auth/session");
  await page.goto(path);
  return release;
}

test("a session that ended while the app was closed is noticed on every page", async ({ page }) => {
  const release = await openWithEndedSession(page, "/bots/new?symbol=EURUSD");
  const symbol = page.getByTestId("symbol-pill-EURUSD");
  await expect(symbol).toHaveAttribute("aria-selected", "true");
  release();
  const mark = () => page.evaluate(() => localStorage.getItem("hq_signed_in"));
  await expect.poll(mark).toBeNull();
  // What the link asked for was nobody's.
  await expect(symbol).toHaveAttribute("aria-selected", "true");
});

test("no other bot takes the place of one under review when a session turns out to be over", async ({
  page,
}) => {
  const release = await openWithEndedSession(page, "/bots/new");
  const name = page.getByTestId("bot-name-input");
  await name.fill("Mine");
  await page.getByTestId("agreement-checkbox").click();
  await page.getByTestId("create-bot-submit-btn").click();
  const review = page.getByTestId("confirm-start-btn");
  await expect(review).toBeVisible();
  release();
  await expect(name).not.toHaveValue("Mine");
  await expect(review).toBeHidden();
});

test("a form begun before a sign-in that the app didn't hear of stays", async ({ page }) => {
  await page.goto("/bots/new");
  const symbol = page.getByTestId("symbol-pill-EURUSD");
  await symbol.click();
  await enterNewAccount(page, newEmail());
  const isNoticed = page.waitForResponse("**/api/accounts");
  await page.evaluate(() => window.dispatchEvent(new Event("focus")));
  await isNoticed;
  await expect(symbol).toHaveAttribute("aria-selected", "true");
});

test("a form speaks its errors, and its links answer within 44 points", async ({ page }) => {
  await page.goto("/signin");
  const error = page.getByTestId("signin-error");
  await expect(error).toHaveAttribute("aria-live", "assertive");
  await expect(error).toBeEmpty();
  await page.getByTestId("signin-submit").click();
  await expect(error).toHaveText("Enter your email address.");
  const link = await page.getByTestId("signin-forgot").boundingBox();
  expect(link?.height).toBeGreaterThanOrEqual(44);
});

test("the e-mail field leads on to the password", async ({ page }) => {
  await page.goto("/signin");
  await page.getByTestId("signin-email").fill("ann@mail.example");
  await page.keyboard.press("Enter");
  await expect(page.getByTestId("signin-password")).toBeFocused();
  await expect(page.getByTestId("signin-error")).toBeEmpty();
});

test("a lost answer frees the form and keeps what was typed", async ({ page }) => {
  await page.route("**/api/auth/login", (route) => route.abort());
  await page.goto("/signin");
  await page.getByTestId("signin-email").fill("ann@mail.example");
  await page.getByTestId("signin-password").fill(PASSWORD);
  await page.getByTestId("signin-submit").click();
  await expect(page.getByTestId("signin-error")).toContainText("Could not reach Halvoquin");
  await expect(page.getByTestId("signin-submit")).toBeEnabled();
  await expect(page.getByTestId("signin-password")).toHaveValue(PASSWORD);
});

test("a start without a connection hides the sign-in only until the app has one", async ({
  page,
}) => {
  await page.route("/api/auth/session", (route) => route.abort());
  await page.goto("/signin");
  await expect(page.getByTestId("signin-unavailable")).toBeVisible();
  await page.unroute("/api/auth/session");
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(page.getByTestId("signin-email")).toBeVisible();
});
