import { expect, type Page, test } from "@playwright/test";
import { holdAnswers } from "./lateAnswers";
import { openOn, passTime } from "./openOn";
import { createTouch } from "./touch";

const WEDNESDAY = Date.UTC(2026, 2, 11, 10, 7);
const MINUTE_MS = 60_000;

const part = (page: Page, name: string) => page.getByTestId(`pilot-${name}`);

/** Presses what starts a run, and flies to its first checkpoint. */
async function flyToCheckpoint(page: Page) {
  await part(page, "start").click();
  await part(page, "skip").click();
  await expect(part(page, "status")).toContainText("Waiting for steering");
}

test("a grid on gold stops by its rhythm, goes on in a narrower range and trades a new bar", async ({
  page,
}) => {
  await openOn(page, WEDNESDAY, "/pilot");
  await part(page, "timeframe").click();
  await part(page, "timeframe-option-M15").click();
  await flyToCheckpoint(page);
  const status = part(page, "status");
  await expect(status).toContainText("24 bars have closed");
  await expect(part(page, "engine-grid")).toContainText("Waiting for steering");

  // All that is to be decided is in sight at once, with the first field below it.
  for (const name of ["mode-keep", "changes", "resume-btn"]) {
    await expect(part(page, name)).toBeInViewport({ ratio: 1 });
  }
  await expect(status.getByText("24 bars have closed")).toBeInViewport({ ratio: 1 });

  await part(page, "band").fill("2");
  await part(page, "recenter").click();
  await expect(part(page, "changes")).toContainText("Lower price");
  await part(page, "every-bars").fill("0");
  await part(page, "drawdown").fill("");
  await part(page, "on-range").click();
  await part(page, "stop-loss").fill("20");
  await expect(part(page, "changes")).toContainText("24 bars → Off");
  await part(page, "resume-btn").click();
  await expect(part(page, "log")).toContainText("Resumed: Keep open positionsLower price");
  await expect(part(page, "log")).toContainText("Loss limit 10% → 20%");

  await part(page, "skip").click();
  await expect(status).toContainText("Up to date. The next M15 bar");
  await expect(part(page, "speed-4")).toBeHidden();
  const lastBar = status.getByText("Last bar close");
  const before = await lastBar.textContent();
  await passTime(page, 15 * MINUTE_MS);
  await expect(lastBar).not.toHaveText(String(before));
});

test("settings stay under the thumb that prepares them when the run stops", async ({ page }) => {
  await page.goto("/pilot?engine=trend");
  await part(page, "start").click();
  // By then the start has brought its run into view.
  await page.waitForTimeout(1000);
  const box = part(page, "on-open");
  await box.click();
  const place = await box.boundingBox();
  await expect(part(page, "status")).toContainText("Waiting for steering");
  expect(await box.boundingBox()).toEqual(place);
});

test("a stop shows what it asks, however high the button for it stood", async ({ page }) => {
  await page.goto("/pilot?engine=trend");
  await part(page, "start").click();
  await part(page, "speed-1").click();
  // By then the start has brought its run into view.
  await page.waitForTimeout(1000);
  const skip = part(page, "skip");
  const top = async () => (await skip.boundingBox())?.y ?? 0;
  await page.mouse.move(195, 400);
  await page.mouse.wheel(0, (await top()) - 100);
  await expect.poll(top).toBeLessThan(110);
  await skip.click();
  await expect(part(page, "mode-keep")).toBeInViewport({ ratio: 1 });
});

test("what can be pressed next stays where it appears when a run goes on", async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await page.goto("/pilot");
  await flyToCheckpoint(page);
  // By then the stop has brought its questions into view.
  await page.waitForTimeout(1000);
  await part(page, "resume-btn").click();
  const place = await part(page, "skip").boundingBox();
  await page.waitForTimeout(500);
  expect(await part(page, "skip").boundingBox()).toEqual(place);
});

test("a run that is left goes on later, and another engine has its own", async ({ page }) => {
  await page.goto("/pilot?engine=TREND");
  await part(page, "start").click();
  await part(page, "speed-1").click();
  await expect(part(page, "log")).toContainText("Started at");
  await part(page, "pause").click();
  await part(page, "param-fastMa").fill("12");
  await part(page, "bias-long").click();
  await expect(part(page, "entry-short")).toBeDisabled();
  await part(page, "entry-long").click();
  await part(page, "resume-btn").click();
  const log = part(page, "log");
  await expect(log).toContainText("Open long now");
  await expect(log).toContainText("Fast average 10 → 12 · Direction Both ways → Long only");

  await part(page, "engine-dca").click();
  await expect(page).toHaveURL("/pilot?engine=dca");
  await expect(part(page, "engine-trend")).toContainText("Running");
  await flyToCheckpoint(page);

  await page.goto("/");
  await page.goto("/pilot?engine=trend");
  await expect(part(page, "engine-dca")).toContainText("Waiting for steering");
  await expect(part(page, "param-fastMa")).toHaveValue("12");
  await expect(log).toContainText("Open long now");
  const ahead = part(page, "status").getByText("bars to the newest close");
  const text = await ahead.textContent();
  await expect(ahead).not.toHaveText(String(text));
});

test("a run waits for bars that can't be loaded, and ends only for good", async ({ page }) => {
  const bars = "**/api/market/history**";
  await page.route(bars, (route) => route.abort());
  await page.goto("/pilot");
  await expect(part(page, "history-note")).toContainText("not available here");
  await expect(part(page, "start")).toBeDisabled();
  await page.unroute(bars);
  await part(page, "retry").click();
  await part(page, "start").click();
  await expect(part(page, "status")).toContainText("Replaying");

  await page.route(bars, (route) => route.abort());
  await page.reload();
  await expect(part(page, "status")).toContainText("The run waits and picks up");
  await part(page, "pause").click();
  await expect(part(page, "resume-btn")).toBeDisabled();
  await page.unroute(bars);
  await part(page, "retry").click();
  await part(page, "resume-btn").click();
  await expect(part(page, "status")).toContainText("bars to the newest close");

  await part(page, "end").click();
  await page.getByText("Cancel").click();
  await part(page, "end").click();
  // The question stands whatever the run does meanwhile.
  await part(page, "pause").click();
  await part(page, "end-confirm").click();
  await expect(part(page, "setup")).toBeVisible();
  await page.reload();
  await expect(part(page, "engine-grid")).toContainText("Not started");
});

test("bars can be asked for again also when a run's own are too old to be loaded", async ({
  page,
}) => {
  await openOn(page, WEDNESDAY, "/pilot");
  await flyToCheckpoint(page);
  await passTime(page, 100 * 24 * 60 * MINUTE_MS);
  await expect(part(page, "price-chart")).toBeHidden();
  await page.route("**/api/market/history**", (route) => route.abort());
  await passTime(page, 2 * MINUTE_MS);
  await expect(part(page, "retry")).toBeVisible();
});

test("a run trades what closed while the phone slept before it can be paused", async ({ page }) => {
  await openOn(page, WEDNESDAY, "/pilot");
  await part(page, "every-bars").fill("0");
  await part(page, "drawdown").fill("0");
  await part(page, "on-range").click();
  await part(page, "start").click();
  await part(page, "skip").click();
  const status = part(page, "status");
  await expect(status).toContainText("Up to date");

  const answer = await holdAnswers(page, "**/api/market/history**");
  await passTime(page, 5 * 60 * MINUTE_MS);
  await expect(status).toContainText("Loading MT4 bars");
  await expect(part(page, "pause")).toBeDisabled();
  answer();
  await part(page, "pause").click();
  await expect(part(page, "log")).toContainText("Mar 11, 15:00");
});

test("a press right after another engine was picked does nothing to the last one", async ({
  page,
}) => {
  await page.goto("/pilot");
  const start = part(page, "start");
  await expect(start).toBeEnabled();
  const { x, y } = (await start.boundingBox()) ?? { x: 0, y: 0 };
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 10 });
  await part(page, "engine-trend").click();
  await page.mouse.click(x + 9, y + 9);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 1 });
  await expect(part(page, "bias-both")).toBeVisible();
  await expect(part(page, "engine-grid")).toContainText("Not started");
});

test("a run that is left stands still while another engine is drawn", async ({ page }) => {
  await page.goto("/pilot");
  await part(page, "start").click();
  await expect(part(page, "status")).toContainText("Replaying");
  const devtools = await page.context().newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 10 });
  const texts = await part(page, "status").evaluate(async (run) => {
    document.querySelector<HTMLElement>("[data-testid=pilot-engine-trend]")?.click();
    const seen = new Set<string>();
    while (run.isConnected) {
      seen.add(run.textContent);
      await new Promise(requestAnimationFrame);
    }
    return [...seen];
  });
  expect(texts).toHaveLength(1);
});

test("fields keep what is typed until they are left; the size follows finger and keys", async ({
  browser,
}) => {
  const page = await browser.newPage({ hasTouch: true });
  await page.goto("/pilot");
  const capital = part(page, "capital");
  await capital.fill("2");
  await expect(capital).toHaveValue("2");
  await capital.fill("250000");
  await capital.blur();
  await expect(capital).toHaveValue("100000");

  const size = page.getByRole("slider", { name: "Size" });
  await expect(size).toHaveAttribute("aria-valuetext", "100%");
  // Or a screen reader would say it twice.
  expect(await page.getByTestId("pilot-steering").ariaSnapshot()).not.toContain("100%");
  await size.focus();
  await page.keyboard.press("ArrowLeft");
  await page.keyboard.press("ArrowDown");
  await expect(size).toHaveAttribute("aria-valuetext", "90%");
  const box = await size.boundingBox();
  const touch = await createTouch(page);
  const start = { x: (box?.x ?? 0) + (box?.width ?? 0) / 2, y: (box?.y ?? 0) + 22 };
  await touch.drag([{ ...start, dx: -300, dy: -60 }]);
  await expect(size).toHaveAttribute("aria-valuetext", "10%");
  expect((await size.boundingBox())?.y).toBe(box?.y);

  // A finger that scrolls the page may come down there too.
  await touch.drag([{ ...start, dy: -120 }]);
  await expect.poll(async () => (await size.boundingBox())?.y).toBeLessThan(Number(box?.y) - 60);
  await expect(size).toHaveAttribute("aria-valuetext", "10%");
  await page.close();
});
