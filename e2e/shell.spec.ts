import { expect, type Locator, type Page, test } from "@playwright/test";
import { enterNewAccount, newEmail } from "./accounts";
import { holdAnswers } from "./lateAnswers";

/** Decides what this page hears of the price feed's state; null cuts it off. */
async function controlFeed(page: Page, state: string) {
  const feed: { state: string | null } = { state };
  await page.route("**/api/market/*", (route) => {
    if (feed.state === null) return route.abort();
    if (!route.request().url().endsWith("/state")) return route.continue();
    const market = { state: feed.state, source: "cpt-mt4", ageSec: 1, asOfUtc: Date.now() / 1000 };
    return route.fulfill({ json: { state: market } });
  });
  return feed;
}

async function lowerEdge(target: Locator) {
  const box = await target.boundingBox();
  return box && box.y + box.height;
}

test("symbols and pages are found by their names and lead there", async ({ page }) => {
  await page.goto("/");
  const search = page.getByRole("button", { name: "View all instruments" });
  await search.click();
  const field = page.getByTestId("site-search-input");
  await expect(field).toBeFocused();
  await expect(page.getByTestId(/^search-symbol/)).toHaveCount(10);
  const place = await field.boundingBox();
  await page.keyboard.type("yen");
  await expect(page.getByTestId("search-symbol-EURUSD")).toBeHidden();
  await expect(page.getByTestId("search-symbol-USDJPY")).toBeVisible();
  expect(await field.boundingBox()).toEqual(place);
  await page.keyboard.press("Enter");
  await expect(page).toHaveURL("/markets?symbol=USDJPY");
  await expect(field).toBeHidden();

  await page.goBack();
  await search.click();
  await field.fill("smart dca");
  await page.getByTestId("search-strategy-dca").click();
  await expect(page).toHaveURL("/strategies?strategy=dca");
});

test("theme and language stay after a restart", async ({ page }) => {
  await page.goto("/terms");
  await page.getByRole("button", { name: "Light Mode" }).click();
  await page.getByTestId("language-toggle").click();
  await expect(page.getByTestId("mobile-tab-overview")).toHaveText("概览");

  await page.reload();
  await expect(page.getByTestId("mobile-tab-overview")).toHaveText("概览");
  await expect(page.getByRole("button", { name: "深色模式" })).toBeVisible();
});

test("a lost connection is said, and so is its return", async ({ page }) => {
  await page.clock.install();
  const feed = await controlFeed(page, "ok");
  await page.goto("/terms");
  const pill = page.getByTestId("header-market-status-pill");
  await expect(pill).toHaveText("Live · CPT · 1s");

  feed.state = null;
  await page.clock.runFor(60_000);
  await expect(pill).toHaveText("Offline");

  feed.state = "ok";
  await page.clock.runFor(5_000);
  await expect(pill).toHaveText("Live · CPT · 1s");
});

test("news of the market is counted until it is marked read", async ({ page }) => {
  const feed = await controlFeed(page, "ok");
  await page.goto("/");
  await expect(page.getByTestId("hv2-ticker-price-XAUUSD")).not.toHaveText("—");
  feed.state = "market_closed";
  await expect(page.getByTestId("notice-count")).toHaveText("1");

  await page.getByRole("button", { name: "Notifications · 1 unread" }).click();
  await expect(page.getByTestId("notice-row")).toContainText("Market closed");
  await page.getByTestId("notices-mark-read").click();
  await expect(page.getByTestId("notice-count")).toBeHidden();

  await page.reload();
  await page.getByRole("button", { name: "Notifications" }).click();
  await expect(page.getByTestId("notice-row")).toBeVisible();
  await expect(page.getByTestId("notices-mark-read")).toBeDisabled();
});

test("what was over before the phone woke is no news", async ({ page }) => {
  await page.clock.install();
  const feed = await controlFeed(page, "ok");
  await page.goto("/");
  const state = page.getByTestId("hv2-market-state");
  await expect(state).toHaveText("Open");
  feed.state = "offline";
  await expect(state).toHaveText("Price feed down");

  feed.state = "ok";
  await page.clock.fastForward(600_000);
  await expect(state).toHaveText("Open");
  await expect(page.getByTestId("notice-count")).toBeHidden();
});

test("back closes the dialog, the sheet and the sidebar before it leaves the page", async ({
  page,
}) => {
  const back = () => page.keyboard.press("Escape");
  await page.goto("/");
  await page.getByTestId("mobile-tab-more").click();
  await page.getByTestId("mobile-more-markets").click();
  await page.getByTestId("proto-menu").click();
  await page.getByTestId("profile-menu-button").click();
  await expect(page.getByTestId("profile-menu")).toBeVisible();

  await back();
  await expect(page.getByTestId("profile-menu")).toBeHidden();
  await page.getByTestId("mobile-tab-more").click();
  await expect(page.getByTestId("mobile-more-sheet")).toBeVisible();
  await back();
  await expect(page.getByTestId("mobile-more-sheet")).toBeHidden();
  await expect(page.getByTestId("hv2-sidebar")).toBeVisible();
  await back();
  await expect(page.getByTestId("hv2-sidebar")).toBeHidden();
  await expect(page).toHaveURL("/markets");
  await back();
  await expect(page).toHaveURL("/");
});

test("a short screen scrolls the sidebar to its last link", async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 560 });
  await page.goto("/");
  await page.getByTestId("proto-menu").click();
  await page.getByRole("link", { name: "Markets", exact: true }).hover();
  await page.mouse.wheel(0, 1000);
  await expect(page.getByTestId("proto-legal-links")).toBeInViewport({ ratio: 1 });
});

test("a field stays in sight while it is typed in, with room for its error", async ({ page }) => {
  await page.goto("/signin?mode=signup");
  const field = page.getByTestId("signup-password-repeat");
  await field.focus();
  await page.setViewportSize({ width: 390, height: 400 });
  await expect.poll(() => lowerEdge(field)).toBeLessThanOrEqual(400 - 50);
});

test("the focus comes out from under the tabs", async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 560 });
  await page.goto("/bots/new");
  const tabs = await page.getByTestId("mobile-bottom-tabs").boundingBox();
  for (const id of ["symbol-pill-XAUUSD", "bot-name-input"]) {
    const target = page.getByTestId(id);
    await target.focus();
    await expect.poll(() => lowerEdge(target)).toBeLessThanOrEqual(Number(tabs?.y));
  }
});

test("signing out from the profile menu", async ({ page }) => {
  const email = newEmail();
  await enterNewAccount(page, email);
  await page.goto("/");
  await page.getByTestId("profile-menu-button").click();
  await expect(page.getByTestId("profile-menu")).toContainText(email);
  const answerFirst = await holdAnswers(page, "**/api/auth/signout", { times: 1 });
  await page.getByTestId("profile-menu-signout").click();
  await page.keyboard.press("Escape");
  await page.getByTestId("profile-menu-button").click();
  await page.getByTestId("profile-menu-signout").click();
  await expect(page).toHaveURL("/signin");

  // The late answer to the first press doesn't begin the page anew.
  await page.getByTestId("signin-email").fill(email);
  const answered = page.waitForResponse("**/api/auth/signout");
  answerFirst();
  await (await answered).finished();
  await page.getByTestId("profile-menu-button").click();
  await expect(page.getByTestId("signin-email")).toHaveValue(email);
  await expect(page.getByTestId("profile-menu")).toContainText("Not signed in");
  await expect(page.getByTestId("profile-menu")).not.toContainText("not available");
  await expect(page.getByTestId("profile-menu-signin")).toBeVisible();
});

test("a second press doesn't reach what the first one opened", async ({ page }) => {
  await page.goto("/");
  await page.getByText("View all strategies").dblclick();
  await expect(page.getByRole("button", { name: "Got it" })).toBeVisible();
  await page.getByRole("button", { name: "Got it" }).click();
  await expect(page).toHaveURL("/");
});

test("a toast lies over a dialog, not behind what that dims", async ({ page }) => {
  await page.goto("/account?tab=settings");
  await page.getByTestId("data-import").click();
  await page.getByTestId("profile-menu-button").click();
  await expect(page.getByRole("dialog").getByText("not available in the app yet.")).toBeVisible();
});
