import { expect, test } from "@playwright/test";

test("a grid on gold starts, stops by its rhythm, goes on in a narrower range and catches up", async ({
  page,
}) => {
  await page.goto("/pilot");
  await page.getByTestId("pilot-start").click();
  const status = page.getByTestId("pilot-status");
  await expect(status).toContainText("Replaying");
  await page.getByTestId("pilot-skip").click();
  await expect(status).toContainText("Checkpoint:");
  await expect(page.getByTestId("pilot-engine-grid")).toContainText("Waiting for steering");

  await page.getByTestId("pilot-band").fill("2");
  await page.getByTestId("pilot-recenter").click();
  await expect(page.getByTestId("pilot-changes")).toContainText("Lower price");
  await page.getByTestId("pilot-resume-btn").click();
  await expect(page.getByTestId("pilot-log")).toContainText("Resumed: Keep open positions");
});
