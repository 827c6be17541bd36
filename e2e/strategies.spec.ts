import { expect, test } from "@playwright/test";
import { holdAnswers } from "./lateAnswers";
import { places } from "./places";

test("a newcomer compares an engine's markets and goes on to a bot with its best preset", async ({
  page,
}) => {
  await page.goto("/strategies");
  await page.getByTestId("engine-card-trend").click();
  // The site works the day's backtest out when it is first asked for.
  const rows = page.getByTestId(/^strategy-markets-row-/);
  await expect(rows).toHaveCount(10, { timeout: 20_000 });
  const gold = page.getByTestId("strategy-markets-row-XAUUSD");
  const balanced = await gold.innerText();
  await page.getByTestId("strategy-markets-tab-aggressive").click();
  await expect(gold).not.toHaveText(balanced, { useInnerText: true });

  await expect(page.getByTestId("strategy-equity-period")).toContainText("your local time");
  await page.getByTestId("strategy-equity-symbol").click();
  await page.getByTestId("strategy-equity-symbol-option-USOIL").click();
  await expect(page.getByRole("img", { name: /USOIL/ })).toBeVisible();
  await page.getByTestId("preset-highlight-trend-aggressive").click();
  await expect(page).toHaveURL("/bots/new?strategy=trend&preset=aggressive");
  await expect(page.getByTestId("preset-chip-aggressive")).toHaveAttribute("aria-selected", "true");
  await expect(page.getByTestId("high-drawdown-marker")).toBeVisible();
});

test("the shown engine follows its link and the cards", async ({ page }) => {
  const isShown = (engine: string) =>
    expect(page.getByTestId(`strategy-frame-${engine}`)).toBeVisible();
  await page.goto("/strategies?strategy=DCA");
  await isShown("dca");
  await page.getByTestId("strategy-favourite-dca").click();
  await page.getByTestId("engine-card-breakout").click();
  await isShown("breakout");
  await page.getByTestId("quick-tier-custom").click();
  await page.getByTestId("quick-capital-input").fill("50");
  await expect(page.getByTestId("quick-capital-error")).toHaveText(
    "Enter an amount from 100 to 100,000.",
  );
  await expect(page.getByTestId("quick-create-link")).toBeDisabled();
  await page.getByTestId("quick-capital-input").fill("1,000");
  await page.getByTestId("quick-create-link").click();
  await expect(page).toHaveURL(
    "/bots/new?strategy=breakout&symbol=XAUUSD&preset=custom&capital=1000",
  );
  await page.goBack();
  await isShown("dca");
  await expect(page.getByTestId("strategy-favourite-dca")).toHaveAttribute("aria-selected", "true");
});

test("an engine's figures stand one below the other", async ({ page }) => {
  await page.goto("/strategies");
  await expect(page.getByTestId("strategy-stat-winrate")).toBeVisible();
  const tops = Object.values(await places(page, "[data-testid^=strategy-stat-]"));
  expect(Math.abs((tops[0] ?? 0) - (tops[1] ?? 0))).toBeGreaterThan(34);
});

test("a backtest with the user's own settings is refused, mended and read; a second is lost", async ({
  page,
}) => {
  await page.goto("/strategies");
  const run = page.getByTestId("custom-bt-run");
  const levels = page.getByTestId("custom-bt-param-gridCount");
  const status = page.getByTestId("custom-bt-status");
  await levels.fill("400");
  await expect(page.getByTestId("custom-bt-invalid")).toHaveText(
    "A setting is outside its allowed range.",
  );
  await expect(run).toBeDisabled();
  await levels.fill("25");
  await page.getByTestId("custom-bt-symbol").click();
  await page.getByTestId("custom-bt-symbol-option-EURUSD").click();
  await run.click();
  await expect(status).toContainText(/queue|Running/);
  await expect(levels).not.toBeEditable();
  await expect(page.getByTestId("custom-bt-result-period")).toContainText("EURUSD · H1 · ");
  await expect(page.getByTestId("custom-bt-total-return")).toContainText("%");

  await page.route("**/api/backtest/custom/*", (route) => route.abort());
  await run.click();
  await expect(page.getByTestId("custom-bt-result")).toBeHidden();
  await expect(status).toContainText("unavailable right now");
  await expect(run).toBeEnabled();
});

test("a run under way belongs to its engine, and is found again later", async ({ page }) => {
  await page.route("**/api/backtest/custom/*", (route) =>
    route.fulfill({ json: { ok: true, job: { id: "bt_1", status: "running" } } }),
  );
  await page.goto("/strategies");
  await page.getByTestId("custom-bt-symbol").click();
  await page.getByTestId("custom-bt-symbol-option-USOIL").click();
  await page.getByTestId("custom-bt-run").click();
  await expect(page.getByTestId("custom-bt-status")).toContainText("Running");
  await page.getByTestId("engine-card-trend").click();
  await expect(page.getByTestId("custom-bt-status")).toBeEmpty();
  await expect(page.getByTestId("custom-bt-param-fastMa")).toHaveValue("10");
  await expect(page.getByTestId("custom-bt-symbol")).toContainText("USOIL");

  await page.goto("/backtest");
  await expect(page.getByTestId("custom-bt-status")).toContainText("Running");
  await expect(page.getByTestId("custom-bt-symbol")).toContainText("USOIL");

  // The site has forgotten it by now.
  await page.route("**/api/backtest/custom/*", (route) =>
    route.fulfill({ status: 404, json: { ok: false, error: "not_found" } }),
  );
  await page.goto("/backtest?symbol=EURUSD");
  await expect(page.getByTestId("custom-bt-status")).toBeEmpty();
  await expect(page.getByTestId("custom-bt-symbol")).toContainText("EURUSD");
});

test("a failing site leaves a page that explains the engines, and fills it once it is back", async ({
  page,
}) => {
  await page.route("**/api/**", (route) => route.fulfill({ status: 500 }));
  await page.goto("/strategies");
  await expect(page.getByTestId("strategy-frame-params-grid")).toContainText("40");
  await expect(page.getByTestId("strategy-frame-unavailable")).toBeVisible();
  await expect(page.getByTestId("strategy-markets-unavailable")).toBeVisible();
  await expect(page.getByTestId("strategy-equity-unavailable")).toBeVisible();
  await expect(page.getByTestId("custom-bt-run")).toBeHidden();
  await page.unroute("**/api/**");
  // The app returns to the foreground.
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await expect(page.getByTestId("custom-bt-run")).toBeVisible();
  await expect(page.getByTestId("strategy-equity-chart")).toBeVisible();
  await page.getByTestId("preset-card-dca-aggressive").click();
  await expect(page).toHaveURL("/bots/new?strategy=dca&preset=aggressive");
});

test("nothing moves when the figures arrive", async ({ page }) => {
  const parts = "[data-testid^=strategy-frame-tier], [data-testid=strategy-equity]";
  const release = await holdAnswers(page, "**/api/backtest/**");
  await page.setViewportSize({ width: 360, height: 800 });
  await page.goto("/strategies");
  await expect(page.getByTestId("strategy-markets-loading")).toBeVisible();
  const before = await places(page, parts);
  release();
  await expect(page.getByTestId("strategy-markets-table")).toBeVisible();
  expect(await places(page, parts)).toEqual(before);
});
