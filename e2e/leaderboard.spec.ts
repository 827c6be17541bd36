import { expect, test } from "@playwright/test";

test("a shared link opens its view and hands its capital on to the form", async ({ page }) => {
  await page.goto(
    "/leaderboard?capital=%202500%20&kind=return&engine=grid&bt=dukascopy&btsort=drawdown",
  );
  await expect(page).toHaveURL(
    "/leaderboard?kind=return&engine=grid&capital=2500&bt=dukascopy&btsort=drawdown",
  );
  await expect(page.getByTestId("tab-return")).toHaveAttribute("aria-selected", "true");
  await expect(page.getByTestId("lb-bt-source-dukascopy")).toHaveAttribute("aria-selected", "true");
  await expect(page.getByTestId("leaderboard-rank")).toHaveText(["1", "2", "3"]);
  await expect(page.getByTestId("lb-bt-sort")).toHaveText("Smallest drawdown");

  // What is chosen below the presets leaves the page where it is; the link still says it.
  const market = page.getByTestId("lb-bt-symbol");
  await market.click();
  const before = await market.boundingBox();
  await page.getByTestId("lb-bt-symbol-option-USOIL").click();
  await expect(page.getByTestId("lb-bt-list").getByText("USOIL", { exact: true })).toHaveCount(3);
  expect(await market.boundingBox()).toEqual(before);
  await page.reload();
  await expect(market).toHaveText("USOIL");

  await page.getByRole("button", { name: "Clear filters" }).click();
  await expect(page).toHaveURL(
    "/leaderboard?kind=return&capital=2500&bt=dukascopy&btsort=drawdown&btsymbol=USOIL",
  );
  await expect(page.getByTestId("leaderboard-rank")).toHaveCount(12);
  await page.getByTestId("leaderboard-use-cta-trend-aggressive").click();
  await expect(page).toHaveURL("/bots/new?strategy=trend&preset=aggressive&capital=2500");
});

test("a preset's details lead to the form with another market", async ({ page }) => {
  await page.goto("/leaderboard?kind=return");
  await page.getByTestId("leaderboard-detail-grid-balanced").click();
  const details = page.getByTestId("leaderboard-detail-dialog");
  await expect(details.getByTestId("leaderboard-detail-band")).toContainText("XAUUSD");
  await page.getByTestId("leaderboard-symbol-select").click();
  await page.getByTestId("leaderboard-symbol-select-option-USDJPY").click();
  await expect(details.getByTestId("leaderboard-detail-band")).toContainText("USDJPY");
  await expect(page).toHaveURL("/leaderboard?kind=return");
  await page.getByTestId("leaderboard-detail-use").click();
  await expect(page).toHaveURL("/bots/new?strategy=grid&symbol=USDJPY&preset=balanced");
  await expect(details).toBeHidden();
});

test("details and their list of markets go when a link leaves the preset out", async ({ page }) => {
  await page.goto("/leaderboard?kind=return&engine=dca");
  await page.getByTestId("mobile-tab-more").click();
  await page.getByTestId("mobile-more-leaderboard").click();
  await page.getByTestId("leaderboard-detail-grid-balanced").click();
  await page.getByTestId("leaderboard-symbol-select").click();
  const market = page.getByTestId("leaderboard-symbol-select-option-USDJPY");
  await expect(market).toBeVisible();
  await page.goBack();
  await expect(page.getByTestId("leaderboard-rank")).toHaveText(["1", "2", "3"]);
  await expect(page.getByTestId("leaderboard-detail-dialog")).toBeHidden();
  await expect(market).toBeHidden();
});

test("presets are listed without a place until their market is read", async ({ page }) => {
  await page.route("**/api/market/regime", (route) => route.fulfill({ status: 503 }));
  await page.goto("/leaderboard?kind=fit&fitsymbol=gbpusd");
  await expect(page.getByTestId("lb-fit-unavailable")).toContainText("GBPUSD");
  await expect(page.getByTestId("leaderboard-rank")).toHaveText(Array(12).fill("—"));

  await page.unroute("**/api/market/regime");
  await page.getByTestId("tab-return").click();
  await page.getByTestId("tab-fit").click();
  await expect(page.getByTestId("lb-fit-reading")).toContainText("GBPUSD");
  await expect(page.getByTestId("leaderboard-rank").first()).toHaveText("1");
  await page.getByTestId("leaderboard-detail-dca-balanced").click();
  await expect(page.getByTestId("leaderboard-symbol-select")).toHaveText("GBPUSD");
});

test("what the site doesn't answer is never called empty, and another price source may do", async ({
  page,
}) => {
  await page.route("**/api/backtest/results?source=mt4", (route) => route.fulfill({ status: 503 }));
  await page.route("**/api/bots", (route) => route.fulfill({ status: 503 }));
  await page.goto("/leaderboard");
  await expect(page.getByTestId("leaderboard-unavailable")).toBeVisible();
  await expect(page.getByTestId("lb-bt-unavailable")).toBeVisible();
  await expect(page.getByTestId("lb-bots-server")).toBeVisible();
  await expect(page.getByTestId("lb-bots-empty")).toBeHidden();
  await page.getByTestId("lb-bt-source-dukascopy").click();
  await expect(page.getByTestId("leaderboard-rank")).toHaveCount(12);
  // Pressing it again leaves nothing behind: a link from elsewhere is followed.
  await page.getByTestId("lb-bt-source-dukascopy").click();
  await page.getByTestId("mobile-tab-more").click();
  await page.getByTestId("mobile-more-leaderboard").click();
  await expect(page).toHaveURL("/leaderboard?kind=stability");
  await expect(page.getByTestId("leaderboard-unavailable")).toBeVisible();
});

test("results from a fixed file aren't called the daily backtest", async ({ page }) => {
  await page.route("**/api/backtest/results?*", (route) =>
    route.fulfill({ json: { ok: true, rows: [], sample: true } }),
  );
  await page.goto("/leaderboard");
  await expect(page.getByTestId("lb-source").getByText(/^Sample results/)).toBeVisible();
  await page.goto("/");
  await expect(page.getByTestId("hv2-board-foot")).toHaveText(/^Sample results/);
});
