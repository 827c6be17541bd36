import { expect, test } from "vitest";
import { textsIn } from "../messages/testTexts";
import { badgeText } from "./badgeText";

const today = Math.floor(Date.now() / 86_400_000) * 86_400 + 14 * 3600 + 300;

test.each([
  ["trading", null, "Simulated", "模拟"],
  ["live", today, "Live · CPT", "行情在线 · CPT"],
  ["closed", today, "Market closed · 14:05 UTC", "休市中 · 14:05 UTC"],
  ["closed", null, "Market closed · — UTC", "休市中 · — UTC"],
  ["offline", today, "Offline · last 14:05 UTC", "离线 · 最后更新 14:05 UTC"],
  ["stale", 0, "Stale · last — UTC", "数据停滞 · 最后更新 — UTC"],
] as const)("a %s badge since %s", (says, sinceUtc, english, chinese) => {
  const read = (locale: "en" | "zh-CN") => badgeText(says, sinceUtc, textsIn(locale), locale);
  expect(read("en")).toBe(english);
  expect(read("zh-CN")).toBe(chinese);
});
