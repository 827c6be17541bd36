import { keepOnDevice, withoutBotServer } from "../e2e/device";
import { manyBots } from "./manyBots";
import { report } from "./measure";
import { openPreview } from "./openPreview";

const SETTLE_MS = 6_000;
const WATCH_MS = 10_000;

/** Milliseconds of script a second that a page may take while nobody touches it. */
const GOALS = {
  "/": 30,
  "/markets": 30,
  "/bots": 20,
  "/bots/bot_0": 30,
  "/positions": 20,
  "/terms": 30,
};

/** Measures what ticking prices cost a user with fifty bots. */
export async function measureIdle(): Promise<void> {
  const { page, scriptMs, close } = await openPreview();
  await withoutBotServer(page);
  await keepOnDevice(page, manyBots(50));
  for (const [path, most] of Object.entries(GOALS)) {
    await page.goto(path);
    await page.waitForTimeout(SETTLE_MS);
    const before = await scriptMs();
    await page.waitForTimeout(WATCH_MS);
    const spent = (await scriptMs()) - before;
    report(`a second of ${path} with 50 bots`, (spent * 1000) / WATCH_MS, most);
  }
  await close();
}
