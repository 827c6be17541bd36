import { expect, type Page, test } from "@playwright/test";
import { deviceBot } from "../src/bots/testBots";
import { fillDevice, keepOnDevice, withoutBotServer } from "./device";
import { holdAnswers } from "./lateAnswers";
import { places } from "./places";
import { botServer, giveBalance, startServerBot } from "./site";

const DAY_MS = 86_400_000;

/** As the bot server takes it. */
const EURO_TREND = {
  name: "Euro trend",
  engine: "trend",
  symbol: "EURUSD",
  params: { timeframeMinutes: 60, fastMa: 5, slowMa: 20, atrStopMultiplier: 1.5 },
};

/** A grid that has run for six days. */
const GOLD_GRID = deviceBot({
  id: "bot_grid",
  name: "Gold grid",
  strategyId: "grid",
  presetId: "grid-balanced",
  params: { gridCount: 40, bandPct: 4 },
  createdAt: new Date(Date.now() - 6 * DAY_MS).toISOString(),
});

/** Keeps it on the device of a site without a bot server. */
async function keepDeviceBot(page: Page) {
  await withoutBotServer(page);
  await keepOnDevice(page, [GOLD_GRID]);
}

const usdOf = async (page: Page, tile: string) => {
  const text = await page.getByTestId(`sim-${tile}-tile`).innerText();
  const [, sign, amount] = /([+−]?)\$([\d,.]+)/.exec(text) ?? [];
  return Number(amount) * (sign === "−" ? -1 : 1);
};

test("a device bot is paused, started from the list and stopped for good", async ({ page }) => {
  await page.clock.install();
  await keepDeviceBot(page);
  await page.goto("/bots/bot_grid");
  await expect(page.getByTestId("sim-status")).toContainText("Running on closed H1 bars");
  await expect(page.getByTestId("sim-positions")).toBeVisible();
  await expect(page.getByTestId("sim-settings")).toContainText("Grid levels40");
  const pause = page.getByTestId("pause-bot-btn");
  const state = page.getByTestId("bot-status-chip");
  await pause.dblclick();
  await expect(state).toHaveText("Paused");
  await expect(page.getByTestId("sim-status")).toContainText("Nothing fills");

  const back = page.getByRole("link", { name: "Back to My Bots" });
  await back.click();
  await page.getByTestId("bots-filter-running").click();
  await expect(page.getByTestId("bots-filter-empty")).toBeVisible();
  await expect(page.getByText("Total", { exact: true }).locator("..")).toHaveText("Total1");
  await page.getByTestId("bots-filter-paused").click();
  const start = page.getByTestId("start-bot-action-bot_grid");
  await expect(start).toBeInViewport({ ratio: 1 });
  await start.click();
  await page.getByTestId("bots-filter-all").click();
  await expect(page.getByTestId("bot-status")).toHaveText("Running");
  await page.getByTestId("bot-detail-link").click();
  // The journal takes two pauses within 800 ms for one.
  await page.clock.fastForward(800);
  await pause.click();
  await expect(state).toHaveText("Paused");
  // Sooner, it would be the second tap of a double one.
  await page.clock.fastForward(400);
  await pause.click();
  await expect(state).toHaveText("Running");

  await page.getByTestId("stop-bot-btn").click();
  await page.getByText("Cancel").click();
  await expect(state).toHaveText("Running");
  await page.getByTestId("stop-bot-btn").click();
  await page.getByTestId("confirm-stop-btn").click();
  await expect(state).toHaveText("Stopped");
  await expect(page.getByText("No open positions.").first()).toBeVisible();
  await expect(page.getByTestId("stop-bot-btn")).toBeHidden();
  const result = await usdOf(page, "cumulative");
  expect(result).not.toBe(0);
  expect(await usdOf(page, "realized")).toBe(result);
  await back.click();
  expect(Number.parseFloat(await page.getByTestId("bot-simulated-pnl").innerText())).toBe(result);

  await page.getByTestId("mobile-tab-overview").click();
  await page.getByRole("button", { name: /Notifications/ }).click();
  const news = page.getByTestId("notice-row").filter({ hasText: /Gold grid \w+ed/ });
  await expect(news).toContainText(["stopped", "resumed", "paused", "started", "paused"]);
  await news.first().click();
  await expect(page).toHaveURL("/bots/bot_grid");
});

test("a narrow phone shows which bots run and what they earn, whatever else is scrolled to", async ({
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await keepDeviceBot(page);
  await page.goto("/bots");
  const pnl = page.getByTestId("bot-simulated-pnl");
  await expect(pnl).toHaveText(/^([+-])\d+\.\d\d \(\1\d+\.\d\d%\)$/);
  await expect(pnl.getByText("%")).toBeInViewport({ ratio: 1 });
  await page.getByTestId("bot-detail-link").hover();
  await expect(pnl.getByText("%")).toBeInViewport({ ratio: 1 });
  await expect(page.getByTestId("bot-name")).toBeInViewport({ ratio: 1 });
  await expect(page.getByTestId("bot-status")).toBeInViewport({ ratio: 1 });
});

test("what is awaited of a bot is neither called none nor moves the page", async ({ page }) => {
  await keepDeviceBot(page);
  await page.goto("/bots/bot_grid");
  await expect(page.getByTestId("sim-trades")).toBeVisible();
  const release = await holdAnswers(page, "**/api/market/history*");
  await page.reload();
  await expect(page.getByTestId("sim-status")).toContainText("Loading");
  await expect(page.getByText(/^(No open positions|No closed trades yet)\.$/)).toHaveCount(0);
  const tiles = await places(page, "[data-testid$=-tile]");
  release();
  await expect(page.getByTestId("sim-trades")).toBeVisible();
  expect(await places(page, "[data-testid$=-tile]")).toEqual(tiles);
});

test("the home page brings a device bot's result up to date", async ({ page }) => {
  await keepDeviceBot(page);
  await page.goto("/");
  await expect(page.getByTestId("hv2-bots-pnl")).toHaveText(
    /^(\+\$\d+\.\d\d \(\+|−\$\d+\.\d\d \(-)\d+\.\d\d%\)$/,
  );
});

test("a pause that the device can't store is no pause", async ({ page }) => {
  await keepDeviceBot(page);
  await page.goto("/bots/bot_grid");
  await expect(page.getByTestId("sim-status")).toContainText("Running");
  await fillDevice(page);
  await page.getByTestId("pause-bot-btn").click();
  await expect(page.getByTestId("bot-action-error")).toContainText("did not allow saving");
  await expect(page.getByTestId("bot-status-chip")).toHaveText("Running");
});

test("the market chart fills the screen and comes back with the button", async ({ page }) => {
  await keepDeviceBot(page);
  await page.goto("/bots/bot_grid");
  const panel = page.getByTestId("bot-chart-panel");
  await expect(panel.getByRole("heading")).toHaveText("XAUUSD Live market chart");
  await page.getByTestId("market-timeframe-H1").click();
  const inPage = await panel.boundingBox();
  await page.getByTestId("bot-chart-fullscreen").click();
  await expect(panel).toHaveAttribute("aria-label", "XAUUSD chart, full screen");
  expect(await panel.boundingBox()).toMatchObject({ x: 0, y: 0, width: 390, height: 844 });
  await expect(page.getByTestId("load-more-candles")).toBeInViewport({ ratio: 1 });

  await page.keyboard.press("Escape");
  await expect(page.getByTestId("bot-chart-fullscreen")).toHaveText("Full screen");
  expect(await panel.boundingBox()).toEqual(inPage);
  await expect(page).toHaveURL("/bots/bot_grid");
});

test("a bot moves from the device to the bot server, and runs on there", async ({ page }) => {
  await giveBalance(page);
  await keepOnDevice(page, [GOLD_GRID]);
  await page.goto("/bots");
  await expect(page.getByTestId("bot-in-browser")).toBeVisible();
  await page.getByTestId("bots-move-btn").click();
  await expect(page.getByTestId("bots-move-result")).toContainText("1");
  await expect(page.getByTestId("bot-in-browser")).toBeHidden();
  await expect(page.getByTestId("bot-name")).toHaveText("Gold grid");
  expect((await botServer(page)).bots).toMatchObject([
    { name: "Gold grid", createdAt: GOLD_GRID.createdAt },
  ]);
});

test("the bot server goes away and comes back while the list is open", async ({ page }) => {
  await giveBalance(page);
  await startServerBot(page, EURO_TREND);
  await page.goto("/bots");
  await expect(page.getByTestId("bot-name")).toHaveText("Euro trend");

  const lookAgain = () => page.evaluate(() => window.dispatchEvent(new Event("focus")));
  await page.route("**/api/bots", (route) => route.abort());
  await lookAgain();
  await expect(page.getByText("Showing the last figures received")).toBeVisible();
  await expect(page.getByTestId("bot-name")).toHaveText("Euro trend");
  await expect(page.getByTestId("bots-server-unreachable")).toBeVisible();
  await page.reload();
  await expect(page.getByTestId("bots-server-unreachable")).toBeVisible();
  await expect(page.getByTestId("bots-empty")).toBeHidden();
  await expect(page.getByText("Total", { exact: true }).locator("..")).toContainText("—");
  await page.goto("/");
  await page.getByTestId("profile-menu-button").click();
  await expect(page.getByTestId("profile-menu")).toContainText("Bots you created—");
  await page.goto("/bots");

  await page.unroute("**/api/bots");
  await lookAgain();
  await expect(page.getByTestId("bot-name")).toHaveText("Euro trend");
  await expect(page.getByTestId("bots-server-unreachable")).toBeHidden();
});

test("a press on a bot that another device has deleted shows that it is gone", async ({ page }) => {
  await giveBalance(page);
  await startServerBot(page, EURO_TREND);
  await page.goto("/bots");
  await page.getByTestId("bot-name").click();
  const pause = page.getByTestId("pause-bot-btn");
  await expect(pause).toBeVisible();
  await page.request.delete("/api/bots/me");
  await pause.click();
  await expect(page.getByTestId("bot-not-found")).toBeVisible({ timeout: 5000 });
});

test("a bot on a trading account is never called simulated", async ({ page }) => {
  const bot = {
    id: `bot_${"A".repeat(26)}`,
    name: "Real gold",
    engine: "grid",
    symbol: "XAUUSD",
    investmentUsd: 1000,
    status: "running",
    createdAt: new Date().toISOString(),
    venue: "account",
    accountId: `acc_${"A".repeat(26)}`,
    orderLots: 0.01,
  };
  await page.route("**/api/bots", (route) =>
    route.fulfill({ json: { enabled: true, bots: [bot] } }),
  );
  await page.route("**/api/bots/*", (route) => route.fulfill({ json: { bot } }));
  await page.goto("/bots");
  await expect(page.getByTestId("bot-name")).toHaveText("Real gold");
  await expect(page.getByText("Simulated", { exact: true })).toBeHidden();

  await page.getByTestId("bot-name").click();
  await expect(page.getByTestId("sim-cumulative-tile")).toContainText("—");
  await expect(page.getByText("Simulated", { exact: true })).toBeHidden();
  await page.getByTestId("stop-bot-btn").click();
  await expect(page.getByText("closed at the market price")).toBeVisible();
});
