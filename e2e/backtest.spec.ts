import { expect, type Page, test } from "@playwright/test";

const title = (page: Page) => page.getByTestId("bt-result-title");

test("settings of one's own start from the backtest that is shown", async ({ page }) => {
  // The site needn't run what nobody reads here.
  await page.route("**/api/backtest/results?*", (route) => route.fulfill({ status: 404 }));
  await page.goto("/backtest?source=dukascopy-all&symbol=USOIL&engine=trend&preset=conservative");
  await page.getByTestId("bt-custom-link").click();
  const panel = page.getByTestId("custom-bt-trend");
  await expect.poll(async () => (await panel.boundingBox())?.y).toBeCloseTo(80, -1);
  await expect(panel.getByTestId("custom-bt-symbol")).toHaveText("USOIL");
  await expect(panel.getByTestId("custom-bt-source")).toHaveText("Dukascopy");
  await expect(panel.getByTestId("custom-bt-period")).toHaveText("All stored history");

  const fastAverage = panel.getByTestId("custom-bt-param-fastMa");
  await expect(fastAverage).toHaveValue("20");
  await fastAverage.fill("50");
  await expect(panel.getByTestId("custom-bt-invalid")).toHaveText(
    "The fast average must be shorter than the slow average.",
  );
  await page.getByTestId("bt-tier-aggressive").click();
  await expect(fastAverage).toHaveValue("5");
  await expect(panel.getByTestId("custom-bt-run")).toBeEnabled();
});

test("a link opens the same backtest for somebody else, and leads to a bot like it", async ({
  page,
  browser,
}) => {
  await page.goto("/backtest?preset=AGGRESSIVE&engine=trend&symbol=usoil&source=nowhere");
  await expect(page).toHaveURL("/backtest?source=mt4&symbol=USOIL&engine=trend&preset=aggressive");
  await expect(title(page)).toHaveText("Trend Follow · Assertive · USOIL · M15");

  // A phone keeps nothing in its place by itself, whatever goes above it.
  await page.addStyleTag({ content: "* { overflow-anchor: none }" });
  await page.getByTestId("custom-bt-run").click();
  await expect(page.getByTestId("custom-bt-result")).toBeVisible();
  const row = page.getByTestId("bt-row-breakout-conservative");
  await row.scrollIntoViewIfNeeded();
  const topOfRow = async () => (await row.boundingBox())?.y ?? 0;
  const place = await topOfRow();
  await row.click();
  await expect(title(page)).toHaveText("Breakout · Steady · USOIL · H1");
  expect(Math.abs((await topOfRow()) - place)).toBeLessThan(1);
  const total = await page.getByTestId("tile-total-return").getByText("%").innerText();
  await expect(row).toContainText(total);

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
  await expect(page.getByTestId("bt-equity-chart")).toBeVisible();
  await expect(page.getByTestId("bt-settings")).toContainText("Grid Quantity40");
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
