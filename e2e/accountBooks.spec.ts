import { expect, type Page, test } from "@playwright/test";
import { openOn } from "./openOn";
import { giveBalance } from "./site";

const WEDNESDAY = Date.parse("2026-03-11T15:07:31Z");

test("the operator finds the orders of a symbol and of a day", async ({ page }) => {
  await openOn(page, WEDNESDAY, "/account?tab=positions", {
    ownerAccount: { isOpen: true },
    faults: [
      { path: "/api/account/session", delayMs: 1500 },
      { path: "/api/account/positions", status: 503, times: 1 },
    ],
  });
  await expect(page.getByTestId("owner-error")).toHaveText("Unavailable: http_503");
  await expect(page.getByTestId("account-positions-failed")).toHaveText("Unavailable (http_503)");
  // What came late stands above the tabs, which the link has led to.
  expect((await page.getByRole("tablist").boundingBox())?.y).toBeCloseTo(12, 0);
  await page.clock.fastForward(15_000);
  const positions = page.getByTestId("account-mt4-positions").getByTestId(/^history-order/);
  await expect(positions).toHaveCount(3);

  await page.getByTestId("account-tab-history").click();
  const orders = page.getByTestId("account-history-list").getByTestId(/^history-order/);
  await expect(orders).toHaveCount(6);
  await page.getByTestId("account-symbol-filter").fill(" xau ");
  await expect(orders).toHaveCount(2);
  await expect(orders.first()).toContainText("Opened: 2026-03-09 09:00 UTC");
  await expect(orders.first()).toContainText("Net: -893.80 USD");
  await page.getByTestId("account-date-filter").fill("09032026");
  await expect(orders).toHaveCount(1);
  await page.getByTestId("account-date-filter").fill("0803");
  await expect(orders).toHaveCount(2);
  await page.getByTestId("account-clear-filters").click();
  await expect(page.getByTestId("account-date-filter")).toHaveValue("");
  await expect(orders).toHaveCount(6);
});

test("every tab opens by its link, with the tabs in sight", async ({ page }) => {
  const tabsAre = async (tab: string, part: string) => {
    await expect(page.getByTestId(`account-tab-${tab}`)).toBeInViewport();
    await expect(page.getByTestId(`account-tab-${tab}`)).toHaveAttribute("aria-selected", "true");
    await expect(page.getByTestId(part)).toBeInViewport();
  };
  await page.goto("/account?tab=positions&book=sim&other=1");
  await tabsAre("positions", "account-sim-positions");
  await expect(page).toHaveURL("/account?tab=positions&book=sim");
  await page.goto("/account?tab=history");
  await tabsAre("history", "account-history-locked");

  // What is pressed stays where it is.
  const top = async () => (await page.getByRole("tablist").boundingBox())?.y;
  await expect.poll(top).toBe(12);
  await page.getByTestId("account-book-sim").click();
  await expect(page).toHaveURL("/account?tab=history&book=sim");
  await page.getByTestId("account-tab-overview").click();
  await expect(page.getByTestId("account-profile-strip")).toBeInViewport();
  expect(await top()).toBe(12);

  await page.getByTestId("account-profile-edit").click();
  await expect(page).toHaveURL("/account?tab=settings&book=sim");
  await expect(page.getByTestId("profile-name-input")).toBeFocused();
  await tabsAre("settings", "account-profile-card");

  await page.getByTestId("account-tab-overview").click();
  await page.getByTestId("account-link-settings").click();
  await tabsAre("settings", "account-profile-card");
  await page.goBack();
  await expect(page.getByTestId("account-profile-strip")).toBeVisible();
});

async function setBalance(page: Page, amount: string) {
  await page.getByTestId("sim-wallet-edit").click();
  await page.getByTestId("sim-wallet-input").fill(amount);
  await page.getByTestId("sim-wallet-save").click();
}

test("a balance on the device is set and removed", async ({ page }) => {
  await openOn(page, WEDNESDAY, "/account", { botServer: { mode: "off" } });
  await setBalance(page, "50");
  await expect(page.getByTestId("sim-wallet-error")).toHaveText("The amount is below 100.00 USD.");
  await page.getByTestId("sim-wallet-input").fill("1234,5");
  await page.keyboard.press("Enter");
  await expect(page.getByTestId("demo-balance-amount")).toHaveText("1,234.50 USD");
  await expect(page.getByTestId("sim-wallet-intro")).toContainText("Set on 2026-03-11 15:0");

  await page.getByTestId("sim-wallet-edit").click();
  await page.getByTestId("sim-wallet-remove").click();
  await expect(page.getByTestId("demo-balance-amount")).toHaveText("Not set");
});

test("a balance on the bot server changes while no bot there uses it", async ({ page }) => {
  await giveBalance(page);
  await page.goto("/account");
  await setBalance(page, "25,000");
  await expect(page.getByTestId("sim-wallet-status")).toContainText("saved on the bot server");
  await expect(page.getByTestId("demo-balance-amount")).toHaveText("25,000.00 USD");

  await page.goto("/bots/new");
  await page.getByTestId("agreement-checkbox").click();
  await page.getByTestId("create-bot-submit-btn").click();
  await page.getByTestId("confirm-start-btn").click();
  await expect(page.getByTestId("bot-status-chip")).toHaveText("Running");
  await page.goto("/account");
  await expect(page.getByTestId("account-sim-bots-running")).toHaveText("1");
  await setBalance(page, "30000");
  await expect(page.getByTestId("sim-wallet-error")).toContainText("Stop your bots");
  await expect(page.getByTestId("sim-wallet-available")).not.toContainText("25,000.00");
});
