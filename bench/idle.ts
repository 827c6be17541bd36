import { type CDPSession, chromium } from "@playwright/test";
import { chromiumPath } from "../e2e/chromium";
import { servePreview } from "../site/servePreview";

const PORT = 4398;
const PAGES = ["/", "/markets", "/bots", "/terms"];
const SETTLE_MS = 4_000;
const WATCH_MS = 10_000;

/** Prints how much script time a second each page takes while nobody touches it. */
export async function measureIdle(): Promise<void> {
  const site = servePreview(PORT);
  const browser = await chromium.launch({ executablePath: await chromiumPath() });
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Performance.enable");
  for (const path of PAGES) {
    await page.goto(`http://localhost:${PORT}${path}`);
    await page.waitForTimeout(SETTLE_MS);
    const before = await scriptSeconds(devtools);
    await page.waitForTimeout(WATCH_MS);
    const spent = (await scriptSeconds(devtools)) - before;
    console.log(`idle on ${path}: ${((spent * 1e6) / WATCH_MS).toFixed(1)} ms of script a second`);
  }
  await browser.close();
  site.close();
}

async function scriptSeconds(devtools: CDPSession): Promise<number> {
  const { metrics } = await devtools.send("Performance.getMetrics");
  return metrics.find(({ name }) => name === "ScriptDuration")?.value ?? Number.NaN;
}
