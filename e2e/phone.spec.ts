import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { setTimeout } from "node:timers/promises";
import { expect, test } from "@playwright/test";
import { deviceBot } from "../src/bots/testBots";
import type { AppLink, PagePath } from "../src/platform/appLink";
import { startSite } from "./openOn";
import { Phone } from "./phone/Phone";

/** Every page with a text of its own that neither the frame nor another page has. */
const PAGES = {
  "/": "Strategy leaderboard",
  "/strategies": "Four official engines with calibrated presets",
  "/bots/new": "Select a preset or configure custom parameters",
  "/bots": "Monitor active strategy bot instances and P&L performance",
  "/bots/bot_one": "Trend Follow · Balanced · H1 bars",
  "/markets": "Tick volume",
  "/account": "This MT4 view is read-only. It does not create bots or send orders.",
  "/pilot": "Semi-automatic trading on the four engines.",
  "/leaderboard": "Compare the official presets, then use the parameters of one",
  "/account?tab=positions&book=sim": "See the Positions page",
  "/account?tab=history": "MT4 history shown here",
  "/account?tab=settings": "Your name and colour are saved in this browser only.",
  "/positions": "Simulated bot positions",
  "/signin": "Forgot password?",
  "/backtest": "Daily backtests of the 12 official presets on real prices.",
  "/predict": "US jobs report for last month",
  "/help": "Four steps to your first simulated bot.",
  "/terms": "These terms apply when you use the Halvoquin app or website.",
  "/risk": "Almost everything is simulated",
} satisfies Partial<Record<AppLink, string>> & Record<Exclude<PagePath, "/privacy">, string>;

/** The phone's bundle as source text, which runs here too. */
function readBundle(): string {
  const code = "dist/phone/_expo/static/js/android";
  return readdirSync(code)
    .map((file) => readFileSync(join(code, file), "utf8"))
    .join("\n");
}

test("the phone draws every page and remembers a choice", async ({ baseURL }) => {
  const bundle = readBundle();
  const stored = new Map([
    ["ls:halvoquin_mock_bots_v2", JSON.stringify([deviceBot()])],
    ["ls:halvoquin_locale", "en"],
  ]);
  const phone = new Phone(bundle, String(baseURL), stored);
  for (const [page, itsText] of Object.entries(PAGES)) {
    phone.open(page);
    await expect.poll(() => phone.text(), page).toContain(itsText);
    expect(phone.complaints, page).toEqual([]);
  }
  expect([...stored.keys()]).toContain("file:///cache/site-knows-phone");
  phone.open("/pilot");
  const startPilot = () => {
    // It answers once the bars are there.
    if (phone.draws("testID", "pilot-start")) phone.press("pilot-start");
    return phone.draws("testID", "pilot-price-chart");
  };
  await expect.poll(startPilot).toBe(true);
  expect(phone.complaints).toEqual([]);

  // Whoever closes the share sheet has no copy, and may delete everything next.
  phone.open("/account?tab=settings");
  await expect.poll(() => phone.draws("testID", "data-export")).toBe(true);
  phone.press("data-export");
  const files = () => [...stored.keys()].join();
  await expect.poll(files).toContain("halvoquin-browser-data");
  await setTimeout(100);
  expect(phone.text()).not.toMatch(/Exported|could not be exported/);

  phone.open("/signin");
  await expect.poll(() => phone.draws("testID", "signin-tab-signup")).toBe(true);
  phone.press("signin-tab-signup");
  await expect.poll(() => phone.draws("testID", "signup-password")).toBe(true);
  phone.fill(["signup-password", "signup-password-repeat"], "Suggested-1");
  await expect.poll(() => phone.text()).toMatch(/Suggested-1[\s\S]*Suggested-1/);

  phone.open("/bots");
  await expect.poll(() => phone.text()).toContain(PAGES["/bots"]);
  // Quick taps on one button all count, though each draws it anew.
  for (const [at, text] of ["概览", "Overview", "概览"].entries()) {
    phone.tap("language-toggle", 100 * at);
    await expect.poll(() => phone.text()).toContain(text);
  }
  phone.open("/bots/bot_one");
  await expect.poll(() => phone.text()).toMatch(/\d月\d+日/);

  const cacheControl = phone.requests.map(({ headers }) =>
    new Headers(headers).get("cache-control"),
  );
  expect(new Set(cacheControl)).toEqual(new Set(["no-store"]));

  // Both menus take a screen reader along.
  for (const [opener, menu] of [
    ["proto-menu", "hv2-sidebar"],
    ["mobile-tab-more", "mobile-more-sheet"],
  ] as const) {
    phone.press(opener);
    await expect.poll(() => phone.draws("testID", menu)).toBe(true);
    await expect.poll(() => phone.isReaderIn(menu)).toBe(true);
  }

  // The second tap of a double one doesn't reach what the first has opened, a later one does.
  phone.press("mobile-more-close");
  await expect.poll(() => phone.draws("testID", "mobile-more-sheet")).toBe(false);
  phone.tap("mobile-tab-more", 1000);
  await expect.poll(() => phone.draws("testID", "mobile-more-sheet")).toBe(true);
  phone.tap("mobile-more-help", 1200);
  await setTimeout(100);
  expect(phone.draws("testID", "mobile-more-sheet")).toBe(true);
  phone.tap("mobile-more-help", 2000);
  await expect.poll(() => phone.draws("testID", "mobile-more-sheet")).toBe(false);

  // The phone has its camera at the left, a large font and a high ticker for it.
  phone.open("/");
  await expect.poll(() => phone.draws("height", 75)).toBe(true);
  expect(phone.draws("paddingLeft", 32)).toBe(true);

  phone.setKeyboard(300);
  await expect.poll(() => phone.draws("paddingBottom", 316)).toBe(true);
  phone.setKeyboard(null);
  await expect.poll(() => phone.draws("paddingBottom", 316)).toBe(false);

  phone.setKeyboard(300);
  phone.drawAppAnew();
  await expect.poll(() => phone.text()).toContain("概览");
  expect(phone.draws("paddingBottom", 316)).toBe(false);
  await expect.poll(() => phone.buttons).toBe("light");

  const site = await startSite({ botServer: { mode: "off" } });
  const restarted = new Phone(bundle, site.origin, stored);
  await expect.poll(() => restarted.text()).toContain("概览");
  restarted.open("/account");
  await expect.poll(() => restarted.draws("testID", "sim-wallet-edit")).toBe(true);
  restarted.press("sim-wallet-edit");
  await expect.poll(() => restarted.draws("testID", "sim-wallet-input")).toBe(true);
  // A quick Enter comes with the last digit, and a second one counts as well.
  restarted.fill(["sim-wallet-input"], "5");
  restarted.enter("sim-wallet-input");
  await expect.poll(() => restarted.draws("testID", "sim-wallet-error")).toBe(true);
  restarted.fill(["sim-wallet-input"], "5000");
  restarted.enter("sim-wallet-input");
  await expect.poll(() => restarted.text()).toContain("5,000.00");
  restarted.open("/account?tab=settings");
  await expect.poll(() => restarted.draws("testID", "data-export")).toBe(true);
  restarted.press("data-export");
  await expect.poll(() => restarted.text()).toContain("不含你在机器人服务器上的机器人");
  expect(restarted.text()).not.toContain("已导出");
  site.stop();
});
