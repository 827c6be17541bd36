import { expect, type Page, test } from "@playwright/test";
import { holdAnswers } from "./lateAnswers";
import { openOn } from "./openOn";
import { createTouch } from "./touch";

test.use({ hasTouch: true });

/** Opens a page with a candlestick chart and finds a spot in the middle of its bars. */
async function openChart(page: Page) {
  // The market is open, and the next bar closes at midnight, not in the middle of a test.
  await openOn(page, Date.UTC(2027, 0, 6, 12), "/markets");
  await page.getByTestId("market-timeframe-D1").click();
  const visible = page.getByTestId("market-candlestick-chart").getByText(/^visible/);
  await expect(visible).toContainText("501 / 501");
  const box = await page.getByRole("slider", { name: "XAUUSD D1" }).boundingBox();
  const range = async () => {
    const [from = 0, to = 0] = ((await visible.textContent())?.match(/\d+/g) ?? []).map(Number);
    return { from, to, count: to - from + 1 };
  };
  const spot = { x: (box?.x ?? 0) + 150, y: (box?.y ?? 0) + 120 };
  return { ...spot, range, touch: await createTouch(page) };
}

test("a chart glides on after a swipe, and returns to its newest bars", async ({ page }) => {
  const { x, y, range, touch } = await openChart(page);
  const way = [{ x, y, dx: 100 }];
  const start = await range();
  await touch.drag(way);
  const dragged = start.to - (await range()).to;
  // A busy machine can make a swipe so slow that it ends at rest.
  await expect(async () => {
    const before = await range();
    await touch.swipe(way, { pauseMs: 5 });
    const moved = async () => before.to - (await range()).to;
    await expect.poll(moved, { timeout: 600 }).toBeGreaterThan(dragged + 1);
  }).toPass();

  await page.touchscreen.tap(x, y);
  await page.touchscreen.tap(x, y);
  await expect.poll(range).toMatchObject({ to: 501 });
});

test("two fingers widen the bars between them", async ({ page }) => {
  const { x, y, range, touch } = await openChart(page);
  const { from, to, count } = await range();
  await touch.swipe([
    { x: x - 20, y, dx: -60 },
    { x: x + 20, y, dx: 60 },
  ]);
  const near = await range();
  expect(near.count).toBeLessThan(count * 0.7);
  expect(near.from).toBeGreaterThan(from);
  expect(near.to).toBeLessThan(to);
});

test("a resting finger reads out its bar, an upright swipe scrolls the page", async ({ page }) => {
  const { x, y, range, touch } = await openChart(page);
  const clock = page.getByTestId("market-candle-clock");
  const top = async () => (await clock.boundingBox())?.y ?? 0;
  const newest = await clock.textContent();
  const before = await top();

  await touch.press([{ x, y, dx: 30, dy: 60 }], { restMs: 500 });
  await expect(clock).not.toHaveText(newest ?? "");
  expect(await top()).toBe(before);
  await touch.lift();
  await expect(clock).toHaveText(newest ?? "");

  const shown = await range();
  await touch.swipe([{ x, y, dx: 5, dy: -100 }]);
  await expect.poll(top).toBeLessThan(before - 50);
  expect(await range()).toEqual(shown);
});

test("the arrow keys read out bar by bar, wherever the picture was", async ({ page }) => {
  const { range } = await openChart(page);
  const clock = page.getByTestId("market-candle-clock");
  const chart = page.getByRole("slider", { name: "XAUUSD D1" });
  const { from } = await range();
  await chart.focus();
  await expect(clock).toContainText("01/06/2027");
  await page.keyboard.press("ArrowLeft");
  await expect(clock).toContainText("01/05/2027");
  await expect(chart).toHaveAttribute("aria-valuetext", /^01\/05\/2027, 00:00, O [\d,.]+, H .* C /);
  for (let bar = 500; bar >= from; bar--) await page.keyboard.press("ArrowDown");
  await expect.poll(range).toMatchObject({ from: from - 1 });
  await chart.blur();
  await expect(clock).toContainText("01/06/2027");
});

test("older bars load beside those in view, and full screen keeps the place", async ({ page }) => {
  const { x, y, range, touch } = await openChart(page);
  const release = await holdAnswers(page, "**/api/market/history?*count=1000*");
  while ((await range()).from > 1) {
    await touch.drag([{ x: x - 100, y, dx: 250 }], { steps: 4 });
  }
  await expect(page.getByText("Refreshing…")).toBeVisible();
  expect(await range()).toMatchObject({ from: 1 });
  release();
  await expect(page.getByTestId("market-candle-count")).toContainText("1000");
  await expect.poll(range).toMatchObject({ from: 501 });

  const inPage = await range();
  await page.getByTestId("market-chart-fullscreen").click();
  await expect.poll(async () => (await range()).to).toBe(inPage.to);
  await page.getByTestId("market-chart-fullscreen").click();
  await expect.poll(range).toEqual(inPage);
});

test("the axes stay while the bars of another timeframe load", async ({ page }) => {
  await openChart(page);
  await holdAnswers(page, "**/api/market/history?*tf=H1*");
  await page.getByTestId("market-timeframe-H1").click();
  const chart = page.getByTestId("market-candlestick-chart");
  await expect(chart.getByText("Loading candle history…")).toBeVisible();
  await expect(chart.getByText(/^\d{4}\.00$/)).not.toHaveCount(0);
});
