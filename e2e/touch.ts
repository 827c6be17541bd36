import type { Locator, Page } from "@playwright/test";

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

const TAP_MS = 40;

/** Fingers on a page's screen, one for each swipe. */
export async function createTouch(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  const send = (
    type: "touchStart" | "touchMove" | "touchEnd",
    swipes: Swipe[],
    way = 0,
    atMs = Date.now(),
  ) =>
    devtools.send("Input.dispatchTouchEvent", {
      type,
      timestamp: atMs / 1000,
      touchPoints: swipes.map(({ x, y, dx = 0, dy = 0 }, id) => ({
        x: x + dx * way,
        y: y + dy * way,
        id,
      })),
    });

  /** Brings the fingers one step before the end of their way. */
  async function approach(
    swipes: Swipe[],
    { steps = 12, pauseMs = 16, restMs = 0 }: Touching = {},
  ) {
    await send("touchStart", swipes);
    await page.waitForTimeout(restMs);
    for (let step = 1; step < steps; step++) {
      await send("touchMove", swipes, step / steps);
      await page.waitForTimeout(pauseMs);
    }
  }
  const arrive = (swipes: Swipe[]) => send("touchMove", swipes, 1);
  const lift = () => send("touchEnd", []);
  /** Moves the fingers and leaves them down. */
  async function press(swipes: Swipe[], touching?: Touching) {
    await approach(swipes, touching);
    await arrive(swipes);
  }

  return {
    press,
    lift,
    /** Taps twice where a thing stands at first, however busy page and machine are. */
    async doubleTap(thing: Locator, apartMs = 150) {
      const box = await thing.boundingBox();
      if (!box) throw new Error("There is nothing to tap on");
      const spot = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
      const answers: Promise<unknown>[] = [];
      const startMs = Date.now();
      for (const atMs of [startMs, startMs + apartMs]) {
        await page.waitForTimeout(atMs - Date.now());
        answers.push(send("touchStart", [spot], 0, atMs));
        await page.waitForTimeout(TAP_MS);
        answers.push(send("touchEnd", [], 0, atMs + TAP_MS));
      }
      await Promise.all(answers);
    },
    /** Lifts the fingers after they came to rest. */
    async drag(swipes: Swipe[], touching?: Touching) {
      await press(swipes, touching);
      await page.waitForTimeout(200);
      await lift();
    },
    /** Lifts the fingers while they still move, however busy the machine is. */
    async swipe(swipes: Swipe[], touching?: Touching) {
      await approach(swipes, touching);
      await Promise.all([arrive(swipes), lift()]);
    },
  };
}
