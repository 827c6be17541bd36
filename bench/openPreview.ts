import { once } from "node:events";
import type { AddressInfo } from "node:net";
import { type BrowserContextOptions, chromium } from "@playwright/test";
import { chromiumPath } from "../e2e/chromium";
import { servePreview } from "../site/servePreview";
import { moveClock, TO_OPEN_MARKET_MS } from "./openMarket";

/** A page of the running app; `scriptMs` tells how much script time it has taken so far. */
export async function openPreview(options: BrowserContextOptions = {}) {
  // Whichever port is free.
  const site = servePreview(0);
  await once(site, "listening");
  const { port } = site.address() as AddressInfo;
  const browser = await chromium.launch({ executablePath: await chromiumPath() });
  const page = await browser.newPage({
    baseURL: `http://localhost:${port}`,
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
