import { once } from "node:events";
import type { AddressInfo } from "node:net";
import type { Page } from "@playwright/test";
import type { Scenario } from "../site/scenario";
import { servePreview } from "../site/servePreview";

/** Starts a site that no other test shares. */
export async function startSite(scenario: Partial<Scenario>) {
  const site = servePreview(0);
  await once(site, "listening");
  const { port } = site.address() as AddressInfo;
  const origin = `http://127.0.0.1:${port}`;
  await fetch(`${origin}/api/test/scenario`, {
    method: "PUT",
    headers: { "content-type": "application/json" },
    body: JSON.stringify(scenario),
  });
  return { origin, stop: () => site.close() };
}

/** Opens the app at another time, on a site of its own. */
export async function openOn(
  page: Page,
  time: number,
  path: string,
  scenario: Partial<Scenario> = {},
): Promise<void> {
  const { origin, stop } = await startSite({ ...scenario, clock: { aheadMs: time - Date.now() } });
  await page.clock.install({ time });
  await page.goto(origin + path);
  page.once("close", stop);
}

/** Moves the clocks of the app and of its site forward. */
export async function passTime(page: Page, ms: number): Promise<void> {
  const scenario = new URL("/api/test/scenario", page.url()).href;
  const { clock }: Scenario = await (await page.request.get(scenario)).json();
  await page.request.put(scenario, { data: { clock: { aheadMs: clock.aheadMs + ms } } });
  await page.clock.fastForward(ms);
}
