import type { Page } from "@playwright/test";
import type { BotInstance } from "../src/bots/botRecords";
import { DEVICE_BOTS_KEY } from "../src/bots/device/deviceBots";

/** Puts bots on the device before its first page opens. */
export async function keepOnDevice(page: Page, bots: BotInstance[]): Promise<void> {
  await page.addInitScript(
    ([key, text]) => localStorage.getItem(key) ?? localStorage.setItem(key, text),
    [DEVICE_BOTS_KEY, JSON.stringify(bots)] as const,
  );
}

/** Has bots live on the device: the page's site offers no bot server. */
export async function withoutBotServer(page: Page): Promise<void> {
  await page.route("**/api/bots", (route) => route.fulfill({ json: { enabled: false } }));
}

/** Leaves no room on the device for anything more. */
export async function fillDevice(page: Page): Promise<void> {
  await page.evaluate(() => {
    Storage.prototype.setItem = () => {
      throw new DOMException("full", "QuotaExceededError");
    };
  });
}
