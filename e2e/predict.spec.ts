import { expect, test } from "@playwright/test";
import { openOn, passTime } from "./openOn";
import { setScenario } from "./site";

/** New Year's Day in Singapore, and the last of the old year in America. */
const NEW_YEAR = Date.UTC(2026, 11, 31, 17);

test.use({ timezoneId: "America/Los_Angeles" });

test("a predicted event leads to its markets", async ({ page }) => {
  await openOn(page, NEW_YEAR, "/predict");
  await expect(page.getByRole("tab")).toHaveText([
    "Tomorrow2Jan 2",
    "This week1Dec 28–Jan 3",
    "This year2027",
  ]);
  await expect(page.getByTestId("predict-generated")).toHaveText("Made Dec 31, 2026, 8:00 AM");
  await expect(page.getByTestId("predict-old")).toBeHidden();

  const jobs = page.getByRole("button", { name: "US jobs report" });
  const oil = page.getByRole("button", { name: "Oil producers meet" });
  const outcome = (name: string) => page.getByTestId("predict-direction").getByText(name);
  await jobs.click();
  await outcome("Fewer jobs").click();
  await expect(page.getByTestId("predict-basket-item")).toHaveText([/^◈XAUUSD/, /^•XAGUSD/]);
  await expect(page.getByTestId("predict-basket-long").getByRole("link")).toHaveCount(1);

  // The first closes above the second, which stays under the finger.
  await page.setViewportSize({ width: 390, height: 400 });
  await oil.evaluate((head) => head.scrollIntoView({ block: "center" }));
  const place = await oil.boundingBox();
  await oil.click();
  await expect(jobs).toHaveAttribute("aria-expanded", "false");
  expect((await oil.boundingBox())?.y).toBeCloseTo(Number(place?.y), 0);
  await expect(page.getByText("Pick an outcome to see")).toBeVisible();
  await outcome("Output rises").click();
  await page.getByTestId("predict-basket-short").getByRole("link", { name: "USOIL" }).click();
  await expect(page).toHaveURL(/\/markets\?symbol=USOIL$/);
});

test("predictions that fail or are late come by themselves", async ({ page }) => {
  await openOn(page, NEW_YEAR, "/predict", {
    faults: [{ path: "/api/predict", status: 500, times: 1 }],
    predictions: { daysOld: 1, isEmpty: true },
  });
  await expect(page.getByTestId("predict-error")).toBeVisible();
  await page.clock.fastForward(15_000);
  await expect(page.getByTestId("predict-old")).toContainText("These predictions are from Dec 31.");
  await expect(page.getByTestId("predict-empty")).toBeVisible();

  await setScenario(page, { predictions: { daysOld: 0, isEmpty: false } });
  await page.clock.fastForward(6 * 60_000);
  await expect(page.getByTestId("predict-topic")).toHaveCount(2);
  await expect(page.getByTestId("predict-old")).toBeHidden();

  // The next day's leave open what is being read, wherever it stands in them.
  await page.getByRole("button", { name: "US jobs report" }).click();
  await page.getByText("Fewer jobs").click();
  await page.route("**/api/predict", async (route) => {
    const batch = await (await route.fetch()).json();
    for (const { topics } of batch.buckets) {
      for (const { directions } of topics) directions.reverse();
    }
    await route.fulfill({ json: batch });
  });
  await passTime(page, 24 * 3_600_000);
  await expect(page.getByTestId("predict-event-date").first()).toHaveText("Event Jan 3");
  await expect(page.getByTestId("predict-basket-item")).toHaveCount(2);
});

test("today's predictions aren't old on a phone whose clock is ahead", async ({ page }) => {
  await openOn(page, NEW_YEAR, "/predict");
  await page.clock.setSystemTime(NEW_YEAR + 24 * 3_600_000);
  await page.reload();
  await expect(page.getByTestId("predict-topic")).toHaveCount(2);
  await expect(page.getByTestId("predict-old")).toBeHidden();
});
