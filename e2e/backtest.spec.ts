import { expect, type Page, test } from "@playwright/test";

const title = (page: Page) => page.getByTestId("bt-result-title");

test("settings of one's own are refused, mended and tested; a lost connection ends a run", async ({
  page,
}) => {
  await page.goto("/backtest?source=dukascopy&symbol=EURUSD&engine=trend&preset=balanced");
  await page.getByTestId("bt-custom-link").click();
  const run = page.getByTestId("custom-bt-run");
  const fastAverage = page.getByTestId("custom-bt-param-fastMa");
  await fastAverage.fill("30");
  await expect(page.getByTestId("custom-bt-invalid")).toHaveText(
    "The fast average must be shorter than the slow average.",
  );
  await expect(run).toBeDisabled();
  await fastAverage.fill("12");
  await expect(page.getByTestId("custom-bt-invalid")).toBeHidden();
  await run.click();
  await expect(page.getByTestId("custom-bt-status")).toContainText("Waiting in the queue");
  await expect(page.getByTestId("custom-bt-result-period")).toContainText("EURUSD · H1 · ");
  await expect(page.getByTestId("custom-bt-total-return-value")).toHaveText(/^[+-]?\d+\.\d\d%$/);

  await page.route("**/api/backtest/custom/*", (route) => route.abort());
  await run.click();
  await expect(page.getByTestId("custom-bt-result-period")).toBeHidden();
  await expect(page.getByTestId("custom-bt-status")).toHaveText(
    "The backtest server is unavailable right now. Please try again later.",
  );
  await expect(fastAverage).toHaveValue("12");
  await expect(run).toBeEnabled();
});

test("a link opens the same backtest for somebody else, and leads to a bot like it", async ({
  page,
  browser,
}) => {
  await page.goto("/backtest?preset=AGGRESSIVE&engine=trend&symbol=usoil&source=nowhere");
  await expect(page).toHaveURL("/backtest?source=mt4&symbol=USOIL&engine=trend&preset=aggressive");
  await expect(title(page)).toHaveText("Trend Follow · Assertive · USOIL · M15");

  const row = page.getByTestId("bt-row-breakout-conservative");
  await row.scrollIntoViewIfNeeded();
  const place = await row.boundingBox();
  await row.click();
  await expect(title(page)).toHaveText("Breakout · Steady · USOIL · H1");
  expect(await row.boundingBox()).toEqual(place);

  const other = await (await browser.newContext()).newPage();
  await other.goto(page.url());
  await expect(title(other)).toHaveText("Breakout · Steady · USOIL · H1");
  await expect(other.getByTestId("bt-symbol")).toHaveText("USOIL");
  await other.getByTestId("bt-use-settings").click();
  await expect(other).toHaveURL(
    "/bots/new?strategy=breakout&symbol=USOIL&preset=conservative&capital=1000",
  );
});

test("what the site still has is shown, and what it lacks is said", async ({ page }) => {
  await page.route("**/api/backtest/results?source=mt4", (route) => route.fulfill({ status: 503 }));
  await page.goto("/backtest");
  await expect(title(page)).toHaveText("Range Grid · Balanced · XAUUSD · H1");
  await expect(page.getByTestId("bt-trades-count")).toHaveText(/^Latest 50 of \d+$/);
  await expect(page.getByTestId("bt-overview")).toBeHidden();
  await expect(page.getByTestId("bt-provenance")).toHaveText(/^Simulated fills/);

  await page.route("**/api/backtest/results?*preset=*", (route) => route.fulfill({ status: 404 }));
  await page.getByTestId("bt-tier-aggressive").click();
  await expect(page.getByTestId("bt-unavailable")).toBeVisible();
  await page.getByTestId("bt-source-dukascopy").click();
  await expect(page.getByTestId("bt-missing")).toBeVisible();
  await expect(page.getByTestId("bt-row-grid-balanced")).toBeVisible();
});
