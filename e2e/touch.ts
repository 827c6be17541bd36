import type { CDPSession, Page } from "@playwright/test";

type Spot = readonly [x: number, y: number];

/** Where a finger comes down, and where it is moved to. */
export type Swipe = readonly [from: Spot, to: Spot];

interface Touching {
  /** How many steps the way takes, and their pause. */
  steps?: number;
  pauseMs?: number;
  /** How long the fingers rest before they move. */
  restMs?: number;
}

/** Fingers on a page's screen, one for each swipe. They stay down until `lift`. */
export async function createTouch(page: Page) {
  const devtools: CDPSession = await page.context().newCDPSession(page);
  const send = (type: "touchStart" | "touchMove" | "touchEnd", spots: Spot[]) =>
    devtools.send("Input.dispatchTouchEvent", {
      type,
      touchPoints: spots.map(([x, y], id) => ({ x, y, id })),
    });

  async function press(swipes: Swipe[], { steps = 12, pauseMs = 16, restMs = 0 }: Touching = {}) {
    await send(
      "touchStart",
      swipes.map(([from]) => from),
    );
    await page.waitForTimeout(restMs);
    for (let step = 1; step <= steps; step++) {
      const way = step / steps;
      const between = (from: number, to: number) => from + (to - from) * way;
      await send(
        "touchMove",
        swipes.map(([from, to]) => [between(from[0], to[0]), between(from[1], to[1])]),
      );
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
