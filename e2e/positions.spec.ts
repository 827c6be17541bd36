import { setTimeout } from "node:timers/promises";
import { expect, type Page, test } from "@playwright/test";
import { deviceBot } from "../src/bots/testBots";
import { presetsFor } from "../src/engine/catalog";
import { keepOnDevice } from "./device";
import { openOn, passTime } from "./openOn";
import { giveBalance, startServerBot } from "./site";

const WEDNESDAY = Date.UTC(2026, 2, 11, 12);
const MINUTE_MS = 60_000;
const DAYS_AGO = new Date(WEDNESDAY - 5 * 86_400_000).toISOString();

const GOLD_GRID = deviceBot({
  id: "bot_gold",
  name: "Gold grid",
  strategyId: "grid",
  params: { gridCount: 40, bandPct: 4 },
  createdAt: DAYS_AGO,
});

/** Has the bot server run a bot that is short of oil. */
async function keepOnServer(page: Page) {
  await giveBalance(page);
  await startServerBot(page, {
    name: "Oil trend",
    engine: "trend",
    symbol: "USOIL",
    params: presetsFor("trend")[1]?.params,
    import: { createdAt: DAYS_AGO, history: [] },
  });
  await page.reload();
}

test("positions on the device and on the bot server move with the prices and lead to their bots", async ({
  page,
}) => {
  await keepOnDevice(page, [GOLD_GRID]);
  await openOn(page, WEDNESDAY, "/positions");
  await keepOnServer(page);
  const rows = page.getByTestId(/^position-row/);
  const oil = rows.filter({ hasText: "USOIL" });
  const gold = rows.filter({ hasText: "XAUUSD" }).first();
  await expect(oil).toContainText("Short");
  await expect(gold).toContainText("Long");
  const count = await rows.count();
  await expect(page.getByTestId("positions-open-count")).toHaveText(String(count));
  await expect(page.getByTestId("positions-bots-count")).toHaveText("2");

  const texts = () => Promise.all([oil.innerText(), gold.innerText()]);
  const [oilBefore, goldBefore] = await texts();
  await passTime(page, MINUTE_MS);
  await expect(oil).not.toHaveText(oilBefore, { useInnerText: true });
  await expect(gold).not.toHaveText(goldBefore, { useInnerText: true });

  await page.getByTestId("positions-filter-short").click();
  await expect(rows).toHaveCount(1);
  await passTime(page, MINUTE_MS);
  await expect(rows).toHaveCount(1);
  await expect(page.getByTestId("positions-open-count")).toHaveText(String(count));

  await oil.click();
  await expect(page.getByTestId("bot-status-chip")).toHaveText("Running");
  await expect(page.getByText("Oil trend").first()).toBeVisible();
  await expect(page.getByTestId("sim-drawdown-tile")).toContainText("%");
  await page.keyboard.press("Escape");
  await expect(rows).toHaveCount(count);
});

test("a bot's money is the same on every page", async ({ page }) => {
  await keepOnDevice(page, [GOLD_GRID]);
  // Prices stand still at the weekend.
  await openOn(page, WEDNESDAY + 3 * 86_400_000, "/positions");
  const total = page.getByTestId("positions-total-pnl");
  await expect(total).not.toHaveText("—");
  const open = await total.innerText();
  await page
    .getByTestId(/^position-row/)
    .first()
    .click();

  await expect(page.getByTestId("sim-floating-tile-value")).toHaveText(open);
  const cumulative = page.getByTestId("sim-cumulative-tile");
  const [, usd, pct] = (await cumulative.innerText()).split(/\n+/);
  const amounts = [open, await page.getByTestId("sim-realized-tile-value").innerText()];
  const cents = (text = "") => Number(text.replace("−", "-").replace(/[^\d-]/g, ""));
  expect(amounts.map(cents).reduce((sum, part) => sum + part)).toBe(cents(usd));

  await page.getByText("Overview", { exact: true }).click();
  await expect(page.getByTestId("hv2-bots-pnl")).toHaveText(`${usd} (${pct})`);
});

test("a long list is drawn where it is seen, and forty bots ask for their bars once a minute", async ({
  page,
}) => {
  let asked = 0;
  await page.route("**/api/market/history*", async (route) => {
    asked += 1;
    await setTimeout(300);
    await route.continue();
  });
  await keepOnDevice(
    page,
    Array.from({ length: 40 }, (_, at) => ({ ...GOLD_GRID, id: `bot_${at}`, name: `Grid ${at}` })),
  );
  await openOn(page, WEDNESDAY, "/positions");
  const rows = page.getByTestId(/^position-row/);
  const last = rows.filter({ hasText: "Grid 39" }).last();
  await expect(rows.first()).toContainText("Grid 0");
  await expect(last).toBeHidden();
  for (let minute = 1; minute <= 2; minute++) {
    expect(asked).toBe(minute);
    await passTime(page, MINUTE_MS / 2);
    await passTime(page, MINUTE_MS / 2);
    await expect.poll(() => asked).toBe(minute + 1);
  }

  await page.getByTestId("positions-page").hover();
  await page.mouse.wheel(0, 100_000);
  await expect(last).toBeInViewport();
  await expect(rows.first()).not.toContainText("Grid 0");
  await page.getByTestId("positions-page").getByText("simulated money").hover();
  await page.mouse.wheel(0, -100_000);
  await expect(rows.first()).toBeInViewport();
});
