import { expect, test } from "vitest";
import type { SimCheckpoint } from "../../engine/simulation/simCheckpoint";
import { deviceBot } from "../testBots";
import { barsNeeded } from "./closedBars";
import { simInput } from "./simInput";

const NOW = Date.UTC(2025, 5, 18, 12, 30);
const params = { timeframeMinutes: 60, fastMa: 10, slowMa: 50, atrStopMultiplier: 2 };
const bot = simInput(deviceBot({ params, createdAt: new Date(NOW - 1_800_000).toISOString() }));

test("a new bot's first request covers its warm-up", () => {
  expect(barsNeeded(bot, "H1", null, NOW)).toBe(58);
});

test.each([
  [0, 5],
  [10, 14],
  [5000, 1000],
])("progress of %i hours ago takes %i bars", (hours, count) => {
  const summerOffset = 10_800;
  const lastBarTime = NOW / 1000 - 1800 + summerOffset - hours * 3600;
  const checkpoint = { state: { lastBarTime } } as SimCheckpoint;
  expect(barsNeeded(bot, "H1", checkpoint, NOW)).toBe(count);
});
