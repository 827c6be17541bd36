import { expect, type Page, test } from "@playwright/test";
import { holdAnswers } from "./lateAnswers";
import { openOn } from "./openOn";
import { places } from "./places";

const PRICE = /^[\d,]+\.\d+$/;

async function expectToFit(page: Page, testId: string) {
  const { width = 0, height = 0 } = page.viewportSize() ?? {};
  await expect
    .poll(async () => {
      const box = await page.getByTestId(testId).boundingBox();
      return box && [box.x, box.y, box.width, box.height];
    })
    .toEqual([0, 0, width, height]);
}

test("a symbol is picked from the watchlist, starred, and found again after a restart", async ({
  page,
}) => {
  await page.goto("/markets");
  await expect(page.getByTestId("market-header-price")).toHaveText(PRICE);
  const row = page.getByTestId("market-row-GBPUSD");
  await row.click();
  await expect(page).toHaveURL("/markets?symbol=GBPUSD");
  await expect(row).toBeInViewport();
  await expect(row).toHaveAttribute("aria-selected", "true");
  await expect(page.getByTestId("trade-symbol")).toHaveText("GBPUSD");
  await expect(page.getByTestId("market-best-bid")).toHaveText(/^1\.\d{5}$/);
  const [bid, ask] = await page.getByTestId(/^market-best/).allInnerTexts();
  expect(Number(ask)).toBeGreaterThan(Number(bid));
  await expect(page.getByTestId("market-regime-measures")).toContainText(/efficiency0\.\d\d/);

  await page.getByTestId("market-row-star-USOIL").click();
  await expect(page).toHaveURL("/markets?symbol=GBPUSD");
  await page.reload();
  const star = (symbol: string) => page.getByTestId(`market-row-star-${symbol}`);
  await expect(star("USOIL")).toHaveAttribute("aria-selected", "true");
  await expect(star("GBPUSD")).toHaveAttribute("aria-selected", "false");
});

test("a link shows its symbol and passes it on; one without a symbol changes nothing", async ({
  page,
}) => {
  await page.goto("/markets?symbol=eurusd");
  await expect(page.getByTestId("trade-symbol")).toHaveText("EURUSD");
  await expect(page.getByTestId("market-summary-sentence")).toHaveText(/ · 1\.\d{5} – 1\.\d{5}$/);
  await page.getByTestId("mobile-tab-more").click();
  await page.getByTestId("mobile-more-markets").click();
  await expect(page).toHaveURL("/markets");
  await expect(page.getByTestId("trade-symbol")).toHaveText("EURUSD");

  await page.getByTestId("market-create-bot").click();
  await expect(page).toHaveURL(/\/bots\/new\?symbol=EURUSD&strategy=(grid|dca|trend|breakout)$/);
});

test("the page stays where it is when a closed market's prices and bars arrive", async ({
  page,
}) => {
  const parts = "[data-testid^=market-timeframe], [data-testid^=market-candle]";
  const button = async () => (await page.getByTestId("market-create-bot").boundingBox())?.y ?? 0;
  const release = await holdAnswers(page, "**/api/**");
  await page.setViewportSize({ width: 440, height: 844 });
  await openOn(page, Date.UTC(2027, 0, 9, 12), "/markets");
  await expect(page.getByTestId("market-candle-count")).toHaveText("bars 0");
  const before = await places(page, parts);
  const buttonBefore = await button();
  release();
  await expect(page.getByTestId("market-header-price")).toHaveText(PRICE);
  await expect(page.getByTestId("market-candle-count")).toHaveText("bars 500");
  await expect(page.getByTestId("fit-chip-grid")).toHaveText(/\d/);
  expect(await places(page, parts)).toMatchObject(before);
  expect(await button()).toBeCloseTo(buttonBefore, -1);
});

test("the newest bar ends at the page's price while the site is late with its bars", async ({
  page,
}) => {
  let isFirst = true;
  await page.route("**/api/market/history?*", (route) => {
    if (isFirst) void route.continue();
    isFirst = false;
  });
  await openOn(page, Date.UTC(2027, 0, 6, 12), "/markets");
  const price = page.getByTestId("market-header-price");
  const bar = page.getByTestId("market-candle-ohlc");
  await expect(bar).toContainText(/C [\d,]+\.\d+/);
  await expect(price).not.toHaveText((await price.textContent()) ?? "");
  await expect(async () => {
    expect(await bar.textContent()).toContain(`C ${await price.textContent()}`);
  }).toPass();
});

test("the chart fills the phone however it is turned", async ({ page }) => {
  await page.goto("/markets");
  await expect(page.getByTestId("market-candle-count")).toHaveText("bars 500");
  await page.getByTestId("market-timeframe-H1").click();
  await page.getByTestId("market-chart-fullscreen").click();
  await expectToFit(page, "market-chart-panel");
  await expect(page.getByTestId("load-more-candles")).toBeInViewport({ ratio: 1 });

  await page.setViewportSize({ width: 844, height: 390 });
  await expectToFit(page, "market-chart-panel");
  await page.keyboard.press("Escape");
  await expect(page.getByTestId("markets-status-row")).toBeVisible();
  await expect(page.getByTestId("market-timeframe-H1")).toHaveAttribute("aria-selected", "true");
});

test("on a weekend every badge says that and when prices stopped", async ({ page }) => {
  await openOn(page, Date.UTC(2027, 0, 9, 12), "/markets");
  await expect(page.getByTestId("market-status-chip")).toHaveText("Market closed");
  await expect(page.getByTestId("data-source-badge")).toHaveText("Market closed · Fri 22:00 UTC");
  await expect(page.getByTestId("market-header-stale")).toHaveText("Closed");
  await expect(page.getByTestId("market-row-stale-USOIL")).toHaveText("Closed");
  await expect(page.getByTestId("market-depth-status")).toHaveText("Stale quote");
  await expect(page.getByTestId("market-depth-receipt")).toHaveText("22:00:00 UTC");
});
