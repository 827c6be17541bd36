import { median } from "../src/backtest/median";
import { report } from "./measure";
import { openPreview } from "./openPreview";

const SLOWDOWN = 4;
const OPENINGS = 12;

/** Presses a tab as soon as there is one, and tells how long after opening the page answered. */
const PRESS = `new Promise((resolve) => {
  const look = () => {
    const tab = document.querySelector("[data-testid=hv2-board-tab-stability]");
    if (tab?.ariaSelected === "true") return resolve(performance.now());
    tab?.click();
    requestAnimationFrame(look);
  };
  look();
})`;

/** Prints how long a slow phone takes from opening the app to a home page that can be used. */
export async function measureFirstScreen(): Promise<void> {
  const { page, devtools, close } = await openPreview();
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  const times: number[] = [];
  for (let opening = 0; opening < OPENINGS; opening += 1) {
    await page.goto("/", { waitUntil: "commit" });
    times.push(await page.evaluate<number>(PRESS));
    await page.waitForLoadState("networkidle");
  }
  report("home page usable, processor slowed fourfold", median(times) ?? Number.NaN, 1500);
  await close();
}
