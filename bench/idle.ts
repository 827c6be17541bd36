import { type BrowserContext, type CDPSession, chromium } from "@playwright/test";
import { chromiumPath } from "../e2e/chromium";
import { servePreview } from "../site/servePreview";
import { inWeekendClose } from "../src/market/marketState";
import { manyBots } from "./manyBots";
import { report } from "./measure";

const PORT = Number(process.env.PORT ?? 4398);
const SITE = `http://localhost:${PORT}`;
const SETTLE_MS = 6_000;
const WATCH_MS = 10_000;
const HALF_WEEK_MS = 302_400_000;

/** Pages that are watched, and how much script a second they may take. */
const PAGES = [
  { path: "/", limitMs: 30 },
  { path: "/markets", limitMs: 30 },
  { path: "/bots", limitMs: 20 },
  { path: "/bots/bot_0", limitMs: 30 },
  { path: "/terms", limitMs: 30 },
];

/** Prints how much script time each page takes while prices tick and nobody touches it. */
export async function measureIdle(): Promise<void> {
  const site = servePreview(PORT);
  const browser = await chromium.launch({ executablePath: await chromiumPath() });
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  await openMarket(context);
  await keepBots(context, 50);
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send("Performance.enable");
  for (const { path, limitMs } of PAGES) {
    await page.goto(SITE + path);
    await page.waitForTimeout(SETTLE_MS);
    const before = await scriptSeconds(devtools);
    await page.waitForTimeout(WATCH_MS);
    const spent = (await scriptSeconds(devtools)) - before;
    report(`a second of ${path} with 50 bots`, (spent * 1e6) / WATCH_MS, limitMs);
  }
  await browser.close();
  site.close();
}

/** At the weekend prices stand still, so site and browser go by another day. */
async function openMarket(context: BrowserContext): Promise<void> {
  if (!inWeekendClose(Date.now())) return;
  await context.request.put(`${SITE}/api/test/scenario`, {
    data: { clock: { aheadMs: HALF_WEEK_MS } },
  });
  await context.clock.install({ time: Date.now() + HALF_WEEK_MS });
}

/** Puts bots on the device of a site that has no bot server. */
async function keepBots(context: BrowserContext, count: number): Promise<void> {
  await context.route("**/api/bots", (route) => route.fulfill({ json: { enabled: false } }));
  await context.addInitScript(
    (text) => {
      localStorage.getItem("halvoquin_mock_bots_v2") ??
        localStorage.setItem("halvoquin_mock_bots_v2", text);
    },
    JSON.stringify(manyBots(count)),
  );
}

async function scriptSeconds(devtools: CDPSession): Promise<number> {
  const { metrics } = await devtools.send("Performance.getMetrics");
  return metrics.find(({ name }) => name === "ScriptDuration")?.value ?? Number.NaN;
}
