import { expect, test } from "@playwright/test";
import { holdAnswers } from "./lateAnswers";
import { openOn } from "./openOn";
import { places } from "./places";

const WEDNESDAY = Date.UTC(2027, 0, 6, 12);

const DAYS = [
  {
    day: "Wednesday",
    time: WEDNESDAY,
    state: "Open",
    next: "Gold and oil pause from 22:00 UTC to 23:00 UTC. Market hours",
  },
  {
    day: "Saturday",
    time: Date.UTC(2027, 0, 9, 12),
    state: "Closed",
    next: "Currency pairs reopen Sun 22:00 UTC, gold and oil Sun 23:00 UTC. Market hours",
  },
];

for (const { day, time, state, next } of DAYS) {
  test(`on a ${day} a newcomer learns how the market is and tries the best preset`, async ({
    page,
  }) => {
    await openOn(page, time, "/");
    await expect(page.getByTestId("hv2-market-state")).toHaveText(state);
    await expect(page.getByTestId("hv2-market-next")).toHaveText(next);
    const preset = page
      .getByTestId("hv2-top-presets-grid")
      .getByRole("link", { name: "Create bot" });
    await preset.first().click();
    await expect(page).toHaveURL(/\/bots\/new\?strategy=\w+&symbol=\w+&preset=\w+$/);
    const query = new URL(page.url()).searchParams;
    await expect(page.getByTestId(`strategy-select-${query.get("strategy")}`)).toHaveAttribute(
      "aria-selected",
      "true",
    );
  });
}

test("a failing site leaves a page that says so and leads on", async ({ page }) => {
  await page.route("**/api/**", (route) => route.fulfill({ status: 500 }));
  await page.goto("/");
  await expect(page.getByTestId("hv2-board-unavailable")).toBeVisible();
  await expect(page.getByTestId("hv2-top-presets-unavailable")).toBeVisible();
  await expect(page.getByTestId("hv2-insights-regime")).toContainText("Not available");
  await expect(page.getByTestId("hv2-bots-server")).toContainText("cannot be reached");
  await page.getByTestId("hv2-link-create").click();
  await expect(page.getByTestId("strategy-select-grid")).toBeVisible();
});

test("the next page goes on with the backtest that this one asked for", async ({ page }) => {
  const list = "/api/backtest/results?source=dukascopy";
  const release = await holdAnswers(page, `**${list}`);
  const asked: string[] = [];
  page.on("request", (request) => asked.push(request.url()));
  await page.goto("/");
  await page.getByTestId("mobile-tab-strategies").click();
  await expect(page.getByTestId("strategy-markets-loading")).toBeVisible();
  release();
  await expect(page.getByTestId("strategy-markets-table")).toBeVisible();
  await page.getByTestId("mobile-tab-overview").click();
  await expect(page.getByTestId("hv2-top-presets-grid")).toBeVisible();
  expect(asked.filter((url) => url.endsWith(list))).toHaveLength(1);
});

test("without a connection no held price passes for a live one", async ({ page }) => {
  await openOn(page, WEDNESDAY, "/");
  const updating = page.getByTestId("hv2-market-updating");
  await expect(updating).toHaveText("10 of 10");
  await page.route("**/api/**", (route) => route.abort());
  await page.clock.runFor(40_000);
  await expect(updating).toHaveText("0 of 10");
  await expect(page.getByTestId("hv2-market-state")).toHaveText("Offline");
  await expect(page.getByTestId("hv2-ticker-stale-XAUUSD")).toHaveText("Stale");
  await page.getByTestId("hv2-quick-GBPUSD").click();
  await expect(page).toHaveURL(/\/markets\?symbol=GBPUSD$/);
  await expect(page.getByTestId("market-header-stale")).toHaveText("Stale");
  await expect(page.getByTestId("market-row-stale-USOIL")).toHaveText("Stale");
});

test("without a regime reading the fit tab lists presets that have no rank", async ({ page }) => {
  await page.route("**/api/market/regime", (route) => route.fulfill({ status: 500 }));
  await page.goto("/");
  await expect(page.getByTestId("hv2-board-rank")).toHaveText(["1", "2", "3", "4", "5"]);
  await page.getByTestId("hv2-board-tab-stability").click();
  const drawdowns = (await page.getByTestId("hv2-board-dd").allInnerTexts()).map(Number.parseFloat);
  expect(drawdowns).toEqual(drawdowns.toSorted((a, b) => a - b));
  await page.getByTestId("hv2-board-tab-fit").click();
  await expect(page.getByTestId("hv2-board-empty")).toContainText("No regime reading for XAUUSD");
  await expect(page.getByTestId("hv2-board-rank")).toHaveText(["—", "—", "—", "—", "—"]);
  await page.getByTestId("hv2-board-row-grid-balanced").click();
  await expect(page).toHaveURL("/leaderboard?kind=fit&engine=grid&style=balanced");
});

for (const locale of ["en", "zh-CN"]) {
  test(`nothing moves when the figures arrive, in ${locale}`, async ({ page }) => {
    // The top bar shows as many tickers as there is room for.
    const parts = "[data-testid^=hv2]:not([data-testid^=hv2-ticker])";
    const release = await holdAnswers(page, "**/api/**");
    await page.addInitScript((chosen) => localStorage.setItem("halvoquin_locale", chosen), locale);
    await page.setViewportSize({ width: 360, height: 800 });
    await openOn(page, WEDNESDAY, "/");
    await expect(page.getByTestId("hv2-quick")).toBeVisible();
    const before = await places(page, parts);
    release();
    await expect(page.getByTestId("hv2-top-presets-grid")).toBeVisible();
    await expect(page.getByTestId("hv2-insights-best")).not.toHaveText("—");
    await expect(page.getByTestId("hv2-bots-empty")).toBeVisible();
    expect(await places(page, parts)).toMatchObject(before);
  });
}
