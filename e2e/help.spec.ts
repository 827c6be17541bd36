import { expect, type Page, test } from "@playwright/test";
import { openOn, passTime } from "./openOn";

const LINKS = [
  "/strategies",
  "/backtest",
  "/bots/new",
  "/bots",
  "/strategies?strategy=grid",
  "/strategies?strategy=dca",
  "/strategies?strategy=trend",
  "/strategies?strategy=breakout",
  "/backtest",
  "/risk",
  "/terms",
];

for (const locale of ["en", "zh-CN"]) {
  test(`every link of the help centre leads on, in ${locale}`, async ({ page }) => {
    await page.addInitScript((chosen) => localStorage.setItem("halvoquin_locale", chosen), locale);
    await page.goto("/help");
    const links = page.getByTestId("help-page").getByRole("link");
    await expect(links).toHaveCount(LINKS.length);
    for (const [at, target] of LINKS.entries()) {
      await links.nth(at).click();
      // Some pages say in their link what they show.
      await expect(page).toHaveURL(({ origin, href }) => href.startsWith(origin + target));
      await expect(links.first()).toBeHidden();
      await expect(page.getByRole("heading").first()).toBeVisible();
      await page.keyboard.press("Escape");
      await expect(page).toHaveURL("/help");
    }
  });
}

async function expectAtTop(page: Page, section: string) {
  const top = async () => (await page.getByTestId(section).boundingBox())?.y;
  await expect.poll(top).toBeCloseTo(96, 0);
}

test("a link to a section shows it, also when it is followed again", async ({ page }) => {
  await page.goto("/help#faq");
  await expectAtTop(page, "help-faq");
  const answer = page.getByText("Not with a bot you create in this app");
  await page.getByTestId("help-faq-money").click();
  await expect(answer).toBeVisible();

  const followFromSidebar = async () => {
    await page.getByTestId("proto-menu").click();
    await page.getByTestId("hv2-sidebar").getByRole("link", { name: "Learn more" }).click();
  };
  await followFromSidebar();
  await expect(page).toHaveURL("/help#simulated");
  await expectAtTop(page, "help-simulated");
  await page.getByTestId("help-toc-hours").click();
  await expectAtTop(page, "help-hours");
  await followFromSidebar();
  await expectAtTop(page, "help-simulated");
  await expect(answer).toBeVisible();
});

test.describe("in Paris", () => {
  test.use({ timezoneId: "Europe/Paris" });

  test("market times are right over a weekend in which New York changes its clocks", async ({
    page,
  }) => {
    await openOn(page, Date.UTC(2027, 2, 12, 22, 30), "/help");
    await expect(page.getByTestId("help-market-times")).toContainText("Europe/Paris");
    const row = (id: string) => page.getByTestId(`help-time-${id}`);
    await expect(row("close")).toHaveText("Weekend close startsIn progressFri, Mar 12, 23:00");
    await expect(row("fx-open")).toHaveText("Currency pairs reopenSun, Mar 14, 22:00");
    await expect(row("metals-open")).toHaveText("Gold and oil reopenSun, Mar 14, 23:00");
    await expect(row("break")).toHaveText("Next gold and oil breakMon, Mar 15, 22:00 – 23:00");
  });
});

test("the questions stay in place when a market break begins", async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await openOn(page, Date.UTC(2027, 2, 15, 20, 58), "/help#faq");
  await expectAtTop(page, "help-faq");
  await passTime(page, 5 * 60_000);
  await expect(page.getByTestId("help-time-break")).toContainText("In progress");
  await expectAtTop(page, "help-faq");
});
