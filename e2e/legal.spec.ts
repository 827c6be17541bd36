import { expect, type Page, test } from "@playwright/test";
import { catalogOf, type Locale } from "../src/messages/catalogs";

/** A legal page says all that the catalog holds, its headings in their order. */
async function expectWhole(page: Page, text: "terms" | "risk", locale: Locale) {
  const { title, sections } = catalogOf(locale).legal[text];
  await expect(page.getByRole("heading")).toHaveText([title, ...sections.map(({ h }) => h)]);
  for (const { p } of sections) await expect(page.getByText(p)).toBeVisible();
}

test("terms and risks are read in both languages, and lead to each other", async ({ page }) => {
  await page.goto("/terms");
  await expectWhole(page, "terms", "en");
  await page.getByTestId("language-toggle").click();
  await expectWhole(page, "terms", "zh-CN");

  await page.getByRole("link", { name: catalogOf("zh-CN").footer.risk }).click();
  await expect(page).toHaveURL("/risk");
  await expectWhole(page, "risk", "zh-CN");
  await page.getByTestId("language-toggle").click();
  await expectWhole(page, "risk", "en");
});
