import type { Page } from "@playwright/test";
import type { Scenario } from "../site/scenario";

// What a test does on the site itself, past the app.

/** Where a page's site answers; before the page opens, that is the site that all tests share. */
const at = (page: Page, path: string) =>
  page.url().startsWith("http") ? new URL(path, page.url()).href : path;

/** Gives the page's user money on the bot server. */
export async function giveBalance(page: Page, startingBalanceUsd = 5000): Promise<void> {
  await page.request.put(at(page, "/api/bots/wallet"), { data: { startingBalanceUsd } });
}

export async function startServerBot(page: Page, bot: object): Promise<void> {
  const data = { clientRef: "web_1", investmentUsd: 1000, ...bot };
  await page.request.post(at(page, "/api/bots"), { data });
}

/** What the bot server keeps for the page's user. */
export async function botServer(page: Page) {
  return (await page.request.get(at(page, "/api/bots"))).json();
}

/** Changes how the page's site behaves; of no use on the one that all tests share. */
export async function setScenario(page: Page, changes: Partial<Scenario>): Promise<void> {
  await page.request.put(at(page, "/api/test/scenario"), { data: changes });
}
