import { expect, type Page, test } from "@playwright/test";
import { newEmail, signUp } from "./accounts";
import { fillDevice, withoutBotServer } from "./device";
import { holdAnswers } from "./lateAnswers";
import { places } from "./places";
import { botServer, giveBalance } from "./site";

async function openReview(page: Page) {
  await page.getByTestId("agreement-checkbox").click();
  await page.getByTestId("create-bot-submit-btn").click();
}

test("a newcomer without a wallet gets from a preset to a running bot", async ({ page }) => {
  await page.goto("/");
  const presets = page.getByTestId("hv2-top-presets-grid");
  await presets.getByRole("link", { name: "Create bot" }).first().click();
  await page.getByTestId("create-bot-submit-btn").click();
  await expect(page.getByText("then tick the box to continue")).toBeVisible();
  await openReview(page);

  // As on a phone, the keyboard leaves half of the screen, and stays while a button is pressed.
  await page.setViewportSize({ width: 360, height: 360 });
  await page.getByTestId("create-wallet-input").fill("50");
  await page.getByTestId("confirm-start-btn").dispatchEvent("click");
  const error = page.getByTestId("create-wallet-error");
  await expect(error).toHaveText("The amount is below 100.00 USD.");
  await expect(error).toBeInViewport({ ratio: 1 });
  // Less than the bot's capital can still be corrected.
  await page.getByTestId("create-wallet-input").fill("500");
  await page.getByTestId("confirm-start-btn").click();
  await expect(page.getByTestId("create-bot-error")).toContainText("The capital is above");
  await page.getByTestId("create-wallet-input").fill("10,000");
  await page.getByTestId("confirm-start-btn").click();
  await expect(page).toHaveURL(/\/bots\/bot_\w+$/);
  await expect(page.getByTestId("bot-status-chip")).toHaveText("Running");
});

test("an expert's own grid is refused, mended and started", async ({ page }) => {
  await giveBalance(page);
  await page.goto("/bots/new?strategy=grid&capital=2000");
  await page.getByTestId("advanced-settings-toggle").click();
  const upper = page.getByTestId("param-input-upperPrice");
  await expect(upper).toHaveValue(/^\d{4}\.\d+$/);
  // Like a finger, this leaves the focus where it is.
  await upper.focus();
  await page.getByTestId("symbol-pill-EURUSD").dispatchEvent("click");
  await expect(upper).toHaveValue(/^1\.\d+$/);
  await page.getByTestId("param-input-lowerPrice").fill("1,050");
  await upper.fill("1.04");
  await expect(page.getByTestId("preset-chip-custom")).toHaveAttribute("aria-selected", "true");
  await expect(page.getByTestId("params-error")).toContainText("upper price must be above");
  await expect(page.getByTestId("create-bot-submit-btn")).toBeDisabled();

  await upper.clear();
  await upper.pressSequentially("01.2500");
  await expect(upper).toHaveValue("01.2500");
  const levels = page.getByTestId("param-input-gridCount");
  await levels.clear();
  await expect(upper).toHaveValue("1.25");
  await expect(levels).toHaveValue("");
  await expect(page.getByTestId("params-error")).toContainText("outside its allowed range");
  await levels.fill("12");
  await page.getByTestId("quickfill-50").click();
  await openReview(page);
  await page.getByTestId("confirm-start-btn").click();
  await expect(page).toHaveURL(/\/bots\/bot_\w+$/);
  expect((await botServer(page)).bots).toMatchObject([
    { investmentUsd: 2500, params: { upperPrice: 1.25, lowerPrice: 1.05, gridCount: 12 } },
  ]);
});

test("why a bot couldn't start comes into sight on a low screen", async ({ page }) => {
  await page.setViewportSize({ width: 740, height: 300 });
  const release = await holdAnswers(page, "**/api/bots");
  await page.goto("/bots/new?strategy=dca");
  await openReview(page);
  await page.getByTestId("confirm-start-btn").click();
  release();
  const error = page.getByTestId("create-bot-error");
  await expect(error).toHaveText("Choose a simulated starting balance first.");
  await expect(error).toBeInViewport({ ratio: 1 });
});

for (const { title, capital, made } of [
  { title: "can be tried again without a second bot", capital: "1000", made: [1000] },
  { title: "leaves a changed form its own bot", capital: "2000", made: [2000, 1000] },
]) {
  test(`a start whose answer is lost ${title}`, async ({ page }) => {
    await giveBalance(page);
    await page.clock.install();
    let isSent = false;
    await page.route("**/api/bots", async (route) => {
      if (route.request().method() !== "POST") return isSent ? route.abort() : route.fallback();
      isSent = true;
      await route.fetch();
    });
    await page.goto("/bots/new?strategy=dca");
    await openReview(page);
    const lost = page.waitForRequest((request) => request.method() === "POST");
    await page.getByTestId("confirm-start-btn").click();
    await lost;
    await page.clock.runFor(20_000);
    await expect(page.getByTestId("create-bot-error")).toContainText("did not answer");

    await page.getByText("Back to edit").click();
    await page.getByTestId("mobile-tab-bots").click();
    await expect(page.getByText("cannot be reached right now")).toBeVisible();
    await page.goBack();
    await page.getByTestId("capital-input").fill(capital);
    await openReview(page);
    await page.unroute("**/api/bots");
    await page.getByTestId("confirm-start-btn").click();
    await expect(page).toHaveURL(/\/bots\/bot_\w+$/);
    const { bots } = await botServer(page);
    expect(bots).toMatchObject(made.map((investmentUsd) => ({ investmentUsd })));
  });
}

test("a start goes on while its form is edited, and leads to the bot", async ({ page }) => {
  await giveBalance(page);
  await page.goto("/bots/new?strategy=dca");
  await openReview(page);
  const answer = await holdAnswers(page, "**/api/bots", { times: 1 });
  const confirm = page.getByTestId("confirm-start-btn");
  await confirm.click();
  // The list has the bot before the answer is there.
  await expect.poll(async () => (await botServer(page)).bots).toHaveLength(1);
  const list = page.waitForResponse("**/api/bots");
  await page.evaluate(() => window.dispatchEvent(new Event("focus")));
  await (await list).finished();
  await expect(confirm).toHaveText("One moment...");
  await page.getByText("Back to edit").click();
  await page.getByTestId("capital-input").fill("2,000");
  await page.getByTestId("mobile-tab-bots").click();
  await page.goBack();
  await openReview(page);
  await expect(page.getByText(/ · XAUUSD · 1,000/)).toBeVisible();
  await expect(confirm).toBeDisabled();
  answer();
  await expect(page).toHaveURL(/\/bots\/bot_\w+$/);
  expect((await botServer(page)).bots).toMatchObject([
    { presetId: "dca-balanced", investmentUsd: 1000 },
  ]);
});

/** Starts a bot and goes on to another page before the answer is there, maybe after an edit. */
async function leaveSlowStart(page: Page, capital?: string) {
  await giveBalance(page);
  await page.goto("/bots/new");
  await openReview(page);
  const answer = await holdAnswers(page, "**/api/bots");
  await page.getByTestId("confirm-start-btn").click();
  await page.keyboard.press("Escape");
  if (capital) await page.getByTestId("capital-input").fill(capital);
  await page.getByTestId("mobile-tab-bots").click();
  answer();
}

test("a slow start doesn't call back a user who went on", async ({ page }) => {
  await leaveSlowStart(page);
  await expect(page.getByTestId("bot-name")).toHaveText("XAUUSD Range Grid");
  await expect(page.getByText("XAUUSD Range Grid · Running")).toBeVisible();
  await expect(page).toHaveURL("/bots");

  // Whoever missed that and starts the same form again gets the same bot.
  await page.goBack();
  await openReview(page);
  await page.getByTestId("confirm-start-btn").click();
  await expect(page).toHaveURL(/\/bots\/bot_\w+$/);
  expect((await botServer(page)).bots).toHaveLength(1);
});

test("a form that was changed since its slow start makes another bot", async ({ page }) => {
  await leaveSlowStart(page, "2000");
  await expect(page.getByText("XAUUSD Range Grid · Running")).toBeVisible();
  await page.goBack();
  await page.reload();
  await openReview(page);
  await page.getByTestId("confirm-start-btn").click();
  await expect(page).toHaveURL(/\/bots\/bot_\w+$/);
  expect((await botServer(page)).bots).toMatchObject([
    { investmentUsd: 2000 },
    { investmentUsd: 1000 },
  ]);
});

test("a start that fails is told to a user who went on", async ({ page }) => {
  await giveBalance(page);
  await page.route("**/api/bots", async (route) => {
    if (route.request().method() !== "POST") return route.fallback();
    await expect(page).toHaveURL("/bots");
    await route.fulfill({ status: 409, json: { error: { code: "halted" } } });
  });
  await page.goto("/bots/new");
  await openReview(page);
  await page.getByTestId("confirm-start-btn").click();
  await page.getByText("Back to edit").click();
  await page.getByTestId("mobile-tab-bots").click();
  await expect(page.getByText("is not taking new bots at the moment")).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId("create-bot-error")).toContainText("is not taking new bots");
});

test("a second press changes nothing, and a refusal stays in sight", async ({ page }) => {
  await page.route("**/api/bots", async (route) => {
    if (route.request().method() !== "POST") return route.fallback();
    await route.fulfill({ status: 400, json: { error: { code: "insufficient_balance" } } });
  });
  await page.goto("/bots/new");
  await page.getByTestId("agreement-checkbox").click();
  await page.getByTestId("create-bot-submit-btn").dblclick();
  await page.getByTestId("create-wallet-input").fill("5000");
  await page.getByTestId("confirm-start-btn").dblclick();
  await expect(page.getByTestId("create-bot-error")).toContainText("Lower it");
  await page.getByText("Back to edit").click();
  await expect(page.getByTestId("create-bot-error")).toContainText("Lower it");
  await page.getByTestId("capital-input").fill("300");
  await expect(page.getByTestId("create-bot-error")).toBeHidden();
});

test("an engine's kind is read whole on a screen that is narrow for it", async ({ page }) => {
  await page.setViewportSize({ width: 300, height: 740 });
  await page.goto("/bots/new");
  const kind = page.getByText("Staged Accumulation");
  expect(await kind.evaluate((text) => text.scrollWidth - text.clientWidth)).toBe(0);
});

test("the form survives a detour", async ({ page }) => {
  await page.goto("/bots/new?strategy=dca");
  await page.getByTestId("symbol-pill-USDJPY").click();
  await expect(page.getByTestId("create-chart-head")).toContainText("USD / JPY");
  await page.getByTestId("capital-input").fill("50");
  await expect(page.getByTestId("capital-error")).toHaveText(
    "Enter an amount between 100 and 100,000 USD.",
  );
  await page.getByTestId("bot-name-input").fill("Yen");
  await page.getByText("Risk Disclosure").click();
  await expect(page).toHaveURL("/risk");
  await page.goBack();
  await expect(page.getByTestId("bot-name-input")).toHaveValue("Yen");
  await expect(page.getByTestId("capital-input")).toHaveValue("50");
  await expect(page.getByTestId("symbol-pill-USDJPY")).toHaveAttribute("aria-selected", "true");
  await expect(page.getByTestId("strategy-select-dca")).toHaveAttribute("aria-selected", "true");
});

test("nothing moves when the bot server says what is left of the balance", async ({ page }) => {
  await giveBalance(page);
  await page.goto("/bots/new");
  await openReview(page);
  await page.getByTestId("confirm-start-btn").click();
  await expect(page.getByTestId("bot-status-chip")).toBeVisible();

  const answer = await holdAnswers(page, "**/api/bots");
  await page.goto("/bots/new");
  await expect(page.getByTestId("preset-backtest")).toContainText("XAUUSD on its own");
  const parts = "[data-testid^=quickfill], [data-testid=preset-backtest]";
  const before = await places(page, parts);
  expect(Object.keys(before)).toHaveLength(5);
  answer();
  await expect(page.getByText("Available Simulated Balance: 4,000.00 USD")).toBeVisible();
  expect(await places(page, parts)).toEqual(before);
});

test("a half-made bot goes with the sign-out", async ({ page }) => {
  await signUp(page, newEmail());
  await page.goto("/bots/new");
  await page.getByTestId("bot-name-input").fill("Mine");
  await page.goto("/signin");
  await page.getByTestId("signin-signout").click();
  await expect(page.getByTestId("signin-note")).toHaveText("Signed out.");
  await page.goto("/bots/new");
  await expect(page.getByTestId("bot-name-input")).toHaveValue("XAUUSD Range Grid");
});

test("a bot that the device can't store is no success, and the form stays", async ({ page }) => {
  await withoutBotServer(page);
  await page.goto("/bots/new?strategy=trend");
  await fillDevice(page);
  await openReview(page);
  await page.getByTestId("confirm-start-btn").click();
  await expect(page.getByTestId("create-bot-error")).toContainText("did not allow saving");
  await page.getByText("Back to edit").click();
  await expect(page.getByTestId("bot-name-input")).toHaveValue("XAUUSD Trend Follow");
});
