import { expect, type Page, test } from "@playwright/test";
import { deviceBot } from "../src/bots/testBots";
import { keepOnDevice, withoutBotServer } from "./device";
import { createTouch } from "./touch";

test.use({ hasTouch: true });

const PAUSED = ["bot_one", "bot_two", "bot_three"].map((id) =>
  deviceBot({ id, name: id, status: "paused" }),
);

/** Opens a page of a device with three paused bots, on a site without a bot server. */
async function openPage(page: Page, path: string) {
  await withoutBotServer(page);
  await keepOnDevice(page, PAUSED);
  await page.goto(path);
  return createTouch(page);
}

test("two taps on a paused bot's button don't start the bot that moves up", async ({ page }) => {
  const { doubleTap } = await openPage(page, "/bots");
  await page.getByTestId("bots-filter-paused").click();
  const start = page.getByRole("button", { name: "Start Bot" });
  await expect(start.first()).toBeInViewport({ ratio: 1 });
  await doubleTap(start.first());
  await expect(start).toHaveCount(2);
  await page.getByTestId("bots-filter-running").click();
  await expect(page.getByTestId("bot-status")).toHaveCount(1);
  await expect(page).toHaveURL("/bots");
});

test("neither a double tap nor one out of habit deletes the device's data", async ({ page }) => {
  const { doubleTap } = await openPage(page, "/account?tab=settings");
  const question = page.getByTestId("data-clear-confirm");
  for (const apartMs of [150, 900]) {
    await page.getByTestId("data-clear").scrollIntoViewIfNeeded();
    await doubleTap(page.getByTestId("data-clear"), apartMs);
    await expect(question).toBeInViewport();
    await page.getByTestId("data-clear-cancel").click();
    await expect(question).toBeHidden();
  }
  await page.getByTestId("mobile-tab-bots").click();
  await expect(page.getByTestId("bot-status")).toHaveCount(3);
});

test("quick taps on two neighbours both count", async ({ page }) => {
  await openPage(page, "/markets");
  await page.getByTestId("market-timeframe-H1").tap();
  const next = page.getByTestId("market-timeframe-H4");
  await next.tap();
  await expect(next).toHaveAttribute("aria-selected", "true");
});

test("a touch beside a dialog only closes it", async ({ page }) => {
  await page.setViewportSize({ width: 390, height: 2400 });
  await openPage(page, "/bots/new");
  const field = page.getByTestId("bot-name-input");
  for (const behind of [field, page.getByTestId("mobile-tab-bots")]) {
    await page.getByTestId("profile-menu-button").tap();
    await expect(page.getByTestId("profile-menu")).toBeVisible();
    const box = await behind.boundingBox();
    await page.touchscreen.tap((box?.x ?? 0) + 20, (box?.y ?? 0) + 20);
    await expect(page.getByTestId("profile-menu")).toBeHidden();
    await expect(field).not.toBeFocused();
  }
  await expect(page).toHaveURL("/bots/new");
});
