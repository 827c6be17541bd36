import { type BrowserContextOptions, chromium } from "@playwright/test";
import { chromiumPath } from "../e2e/chromium";
import { servePreview } from "../site/servePreview";
import { moveClock, TO_OPEN_MARKET_MS } from "./openMarket";

const PORT = 4398;

/** A page of the running app; `scriptMs` tells how much script time it has taken so far. */
export async function openPreview(options: BrowserContextOptions = {}) {
  const site = servePreview(PORT);
  const browser = await chromium.launch({ executablePath: await chromiumPath() });
  const page = await browser.newPage({
    baseURL: `http://localhost:${PORT}`,
    viewport: { width: 390, height: 844 },
    ...options,
  });
  await page.addInitScript(moveClock, TO_OPEN_MARKET_MS);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Performance.enable");
  const scriptMs = async () => {
    const { metrics } = await devtools.send("Performance.getMetrics");
    return 1000 * (metrics.find(({ name }) => name === "ScriptDuration")?.value ?? Number.NaN);
  };
  const close = async () => {
    await browser.close();
    site.close();
  };
  return { page, devtools, scriptMs, close };
}
