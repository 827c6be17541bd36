import { median } from "../src/backtest/median";
import { report } from "./measure";
import { openPreview } from "./openPreview";

const SLOWDOWN = 4;
const PRESSES = 12;

/** Presses the tab of a long page, and tells how long it took to light up. */
const PRESS = `new Promise((resolve) => {
  const tab = document.querySelector("[data-testid=mobile-tab-strategies]");
  const pressedAt = performance.now();
  tab.click();
  const look = () => {
    const isLit = tab.ariaCurrent === "true";
    requestAnimationFrame(() => (isLit ? resolve(performance.now() - pressedAt) : look()));
  };
  look();
})`;

/** Prints how soon a slow phone shows that it heard a press on a tab. */
export async function measurePressedTab(): Promise<void> {
  const { page, devtools, close } = await openPreview();
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: SLOWDOWN });
  const times: number[] = [];
  for (let press = 0; press < PRESSES; press += 1) {
    await page.goto("/");
    await page.getByTestId("mobile-tab-strategies").waitFor();
    await page.waitForLoadState("networkidle");
    times.push(await page.evaluate<number>(PRESS));
  }
  report("pressed tab lit, processor slowed fourfold", median(times) ?? Number.NaN, 150);
  await close();
}
