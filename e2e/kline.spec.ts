import { expect, type Page, test } from "@playwright/test";
import { createTouch } from "./touch";

test.use({ hasTouch: true });

/** Opens a page with a candlestick chart and finds a spot in the middle of its bars. */
async function openChart(page: Page) {
  await page.goto("/markets");
  const chart = page.getByTestId("market-candlestick-chart");
  await expect(chart.getByText("visible 4")).toBeVisible();
  const box = await page.getByRole("img", { name: "XAUUSD M15" }).boundingBox();
  const x = (box?.x ?? 0) + 150;
  const y = (box?.y ?? 0) + 120;
  const range = async () => {
    const shown = await chart.getByText(/^visible/).textContent();
    const [from = 0, to = 0, total = 0] = (shown?.match(/\d+/g) ?? []).map(Number);
    return { from, to, total };
  };
  return { x, y, range, touch: await createTouch(page) };
}

test("a chart is dragged, pinched and brought back to its newest bars", async ({ page }) => {
  const { x, y, range, touch } = await openChart(page);
  const newest = await range();
  expect(newest.to).toBe(newest.total);

  await touch.press([
    [
      [x, y],
      [x + 100, y],
    ],
  ]);
  const dragged = await range();
  expect(dragged.to).toBeLessThan(newest.to - 10);
  await touch.lift();
  await expect.poll(async () => (await range()).to).toBeLessThan(dragged.to);

  const before = await range();
  await touch.swipe([
    [
      [x - 20, y],
      [x - 90, y],
    ],
    [
      [x + 20, y],
      [x + 90, y],
    ],
  ]);
  const spread = await range();
  expect(spread.to - spread.from).toBeLessThan((before.to - before.from) * 0.7);

  await page.touchscreen.tap(x, y);
  await page.touchscreen.tap(x, y);
  await expect.poll(range).toMatchObject({ to: newest.total });
});

test("a resting finger reads out its bar, an upright swipe scrolls the page", async ({ page }) => {
  const { x, y, range, touch } = await openChart(page);
  const clock = page.getByTestId("market-candle-clock");
  const top = async () => (await clock.boundingBox())?.y ?? 0;
  const newest = await clock.textContent();
  const before = await top();

  await touch.press(
    [
      [
        [x, y],
        [x + 30, y + 60],
      ],
    ],
    { restMs: 500 },
  );
  await expect(clock).not.toHaveText(newest ?? "");
  expect(await top()).toBe(before);
  await touch.lift();
  await expect(clock).toHaveText(newest ?? "");

  const shown = await range();
  await touch.swipe([
    [
      [x, y],
      [x + 5, y - 100],
    ],
  ]);
  await expect.poll(top).toBeLessThan(before - 50);
  expect(await range()).toEqual(shown);
});

test("older bars load beside those in view, and full screen keeps the place", async ({ page }) => {
  const { x, y, range, touch } = await openChart(page);
  for (let swipes = 0; swipes < 12 && (await range()).from > 1; swipes++) {
    await touch.swipe(
      [
        [
          [x - 100, y],
          [x + 150, y],
        ],
      ],
      { steps: 4 },
    );
    await page.waitForTimeout(200);
  }
  await expect(page.getByTestId("market-candle-count")).toContainText("1000");
  await expect.poll(range).toMatchObject({ from: 501 });

  const inPage = await range();
  await page.getByTestId("market-chart-fullscreen").click();
  await expect.poll(async () => (await range()).to).toBe(inPage.to);
  await page.getByTestId("market-chart-fullscreen").click();
  await expect.poll(range).toEqual(inPage);
});
