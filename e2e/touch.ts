import type { Page } from "@playwright/test";

/** A finger comes down at a spot and moves by some units. */
export interface Swipe {
  x: number;
  y: number;
  dx?: number;
  dy?: number;
}

interface Touching {
  /** How many steps the way takes, and their pause. */
  steps?: number;
  pauseMs?: number;
  /** How long the fingers rest before they move. */
  restMs?: number;
}

/** Fingers on a page's screen, one for each swipe. */
export async function createTouch(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  const send = (type: "touchStart" | "touchMove" | "touchEnd", swipes: Swipe[], way = 0) =>
    devtools.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: swipes.map(({ x, y, dx = 0, dy = 0 }, id) => ({
        x: x + dx * way,
        y: y + dy * way,
        id,
      })),
    });

  /** Moves the fingers and leaves them down. */
  async function press(swipes: Swipe[], { steps = 12, pauseMs = 16, restMs = 0 }: Touching = {}) {
    await send("touchStart", swipes);
    await page.waitForTimeout(restMs);
    for (let step = 1; step <= steps; step++) {
      await send("touchMove", swipes, step / steps);
      await page.waitForTimeout(pauseMs);
    }
  }
  const lift = () => send("touchEnd", []);

  return {
    press,
    lift,
    async swipe(swipes: Swipe[], touching?: Touching) {
      await press(swipes, touching);
      await lift();
    },
  };
}
