import { execFileSync } from "node:child_process";
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, test } from "@playwright/test";
import { Phone } from "./phone/Phone";

const PAGES = [
  "/",
  "/strategies",
  "/bots/new",
  "/bots",
  "/bots/bot_1",
  "/markets",
  "/pilot",
  "/leaderboard",
  "/predict",
  "/signin",
  "/account",
  "/backtest",
  "/help",
  "/positions",
  "/terms",
  "/risk",
];

/** Builds the phone's bundle as source text, which runs here too. */
function buildBundle(folder: string): string {
  const options = ["--platform", "android", "--no-bytecode", "--no-minify", "--output-dir", folder];
  execFileSync("npx", ["expo", "export", ...options], { stdio: "pipe" });
  const code = join(folder, "_expo/static/js/android");
  return readdirSync(code)
    .map((file) => readFileSync(join(code, file), "utf8"))
    .join("\n");
}

test("the phone draws every page and remembers a choice", async ({ baseURL }) => {
  const bundle = buildBundle(test.info().outputPath("phone"));
  const stored = new Map<string, string>();
  const start = () => new Phone(bundle, String(baseURL), stored);

  const phone = start();
  await expect.poll(() => phone.text()).toContain("Overview");
  for (const page of PAGES) {
    phone.open(page);
    await new Promise((resolve) => setTimeout(resolve, 200));
    expect(phone.complaints, page).toEqual([]);
    expect(phone.text(), page).toContain("Overview");
  }
  phone.press("language-toggle");
  await expect.poll(() => phone.text()).toContain("概览");

  const cacheControl = phone.requests.map(({ headers }) =>
    new Headers(headers).get("cache-control"),
  );
  expect(new Set(cacheControl)).toEqual(new Set(["no-store"]));

  // The phone has its camera at the left, a large font and a high ticker for it.
  phone.open("/");
  await expect.poll(() => phone.draws("height", 75)).toBe(true);
  expect(phone.draws("paddingLeft", 32)).toBe(true);

  phone.setKeyboard(300);
  await expect.poll(() => phone.draws("paddingBottom", 316)).toBe(true);
  phone.setKeyboard(null);
  await expect.poll(() => phone.draws("paddingBottom", 316)).toBe(false);

  const restarted = start();
  await expect.poll(() => restarted.text()).toContain("概览");
});
