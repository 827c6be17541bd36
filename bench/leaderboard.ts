import { leastOf, report } from "./measure";
import { openPreview } from "./openPreview";

const SLOWDOWN = 4;
const RUNS = 5;
const MOST_MS = 150;

/** Each choice and what undoes it. */
const CHOICES = {
  "another tab": ["tab-return", "tab-stability"],
  "a filter": ["lb-engine-grid", "lb-engine-all"],
  "another order": ["lb-bt-sort-option-sharpe", "lb-bt-sort-option-return"],
} as const;

/** Prints how much script a slow phone runs until the leaderboard shows what was chosen. */
export async function measureLeaderboard(): Promise<void> {
  const { page, devtools, scriptMs, close } = await openPreview();
  await page.goto("/leaderboard");
  await page.getByTestId("lb-bt-show-all").waitFor();
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  await page.getByTestId("lb-bt-show-all").click();
  const press = async (id: string) => {
    if (id.startsWith("lb-bt-sort")) await page.getByTestId("lb-bt-sort").click();
    const button = page.getByTestId(id);
    await button.waitFor();
    const before = await scriptMs();
    // Until it is drawn.
    await button.evaluate(async (target: HTMLElement) => {
      target.click();
      await new Promise(requestAnimationFrame);
    });
    const spent = (await scriptMs()) - before;
    await page.waitForTimeout(1_000);
    return spent;
  };
  for (const [name, [choice, back]] of Object.entries(CHOICES)) {
    const shownMs = await leastOf(RUNS, async () => {
      const spent = await press(choice);
      await press(back);
      return spent;
    });
    report(`leaderboard: ${name}, slowed fourfold`, shownMs, MOST_MS);
  }
  await close();
}
