import { createTouch, type Swipe } from "../e2e/touch";
import { leastOf, report } from "./measure";
import { openPreview } from "./openPreview";

const FRAMES = 120;
const RUNS = 4;
const MOST_MS = 4;

/** Prints what a frame costs while a chart of 1,000 bars, 300 of them in view, is moved. */
export async function measureKline(): Promise<void> {
  const { page, scriptMs, close } = await openPreview({ hasTouch: true });
  await page.goto("/markets");
  await page.getByTestId("load-more-candles").click();
  await page.getByText("/ 1001").waitFor();
  const touch = await createTouch(page);

  const box = await page.getByRole("slider", { name: "XAUUSD M15" }).boundingBox();
  const y = (box?.y ?? 0) + 150;
  for (let pinches = 0; pinches < 6; pinches++) {
    await touch.swipe([
      { x: 30, y, dx: 120 },
      { x: 330, y, dx: -140 },
    ]);
  }
  const moves: Record<string, Swipe[]> = {
    drag: [{ x: 60, y, dx: 260 }],
    pinch: [
      { x: 150, y, dx: -90 },
      { x: 190, y, dx: 110 },
    ],
  };
  for (const [name, swipes] of Object.entries(moves)) {
    const frameMs = await leastOf(RUNS, async () => {
      const before = await scriptMs();
      await touch.press(swipes, { steps: FRAMES });
      const spent = (await scriptMs()) - before;
      await touch.lift();
      await touch.swipe(swipes.map(({ x, y, dx = 0 }) => ({ x: x + dx, y, dx: -dx })));
      return spent / FRAMES;
    });
    report(`${name} of 300 bars, a frame`, frameMs, MOST_MS);
  }
  await close();
}
