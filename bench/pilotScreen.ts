import type { Page } from "@playwright/test";
import { startPilot } from "../src/pilot/startPilot";
import { leastOf, report } from "./measure";
import { openPreview } from "./openPreview";
import { patientInput } from "./pilot";

const FLIGHTS = 5;
const SECONDS = 6;

/** Measures what a practice run over all loaded bars costs a page that draws it. */
export async function measurePilotScreen(): Promise<void> {
  const { page, scriptMs, close } = await openPreview();
  await page.goto("/");
  await keepRun(page);

  const flightMs = await leastOf(FLIGHTS, async () => {
    await page.goto("/pilot");
    await page.getByText("bars to the newest close").waitFor();
    const flight = await page.evaluate<number>(FLY);
    await keepRun(page);
    return flight;
  });
  report("1,000 bars to a checkpoint, until drawn", flightMs, 150);

  await page.goto("/pilot");
  await page.getByTestId("pilot-speed-40").click();
  const secondMs = await leastOf(SECONDS, async () => {
    const before = await scriptMs();
    await page.waitForTimeout(1000);
    return (await scriptMs()) - before;
  });
  report("a second of a run at 40 bars a second", secondMs, 60);
  await close();
}

/** Lets the run fly, and tells how long it took until its end was on the screen. */
const FLY = `new Promise((resolve) => {
  const start = performance.now();
  document.querySelector("[data-testid=pilot-skip]").click();
  const look = () => {
    const isDone = !document.querySelector("[data-testid=pilot-skip]");
    if (isDone) setTimeout(() => resolve(performance.now() - start));
    else requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
})`;

/** Stores a grid that is about to trade nearly all of the site's bars and stops for nothing. */
async function keepRun(page: Page): Promise<void> {
  const reply = await page.request.get("/api/market/history?symbol=XAUUSD&tf=H1&count=1000");
  const { candles: bars } = await reply.json();
  const session = JSON.stringify(startPilot(patientInput("grid", bars, 3)));
  // The page that is left stores its own run.
  await page.addInitScript((run) => localStorage.setItem("halvoquin_pilot_v1:grid", run), session);
}
