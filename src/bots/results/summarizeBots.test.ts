import { expect, test } from "vitest";
import { deviceBot } from "../testBots";
import { pnlText, summarizeBots } from "./summarizeBots";

test("bots add up; one without a usable capital brings only its result", () => {
  const bots = [
    deviceBot({ allocatedCapital: 1000, simulatedPnl: { absolute: 30, percent: 3 } }),
    deviceBot({ status: "paused", allocatedCapital: -5 }),
    deviceBot({ status: "stopped", simulatedPnl: { absolute: -80, percent: -8 } }),
  ];
  expect(summarizeBots(bots, {})).toEqual({
    total: 3,
    running: 1,
    paused: 1,
    stopped: 1,
    capital: 2000,
    pnlUsd: -50,
    pnlPct: -2.5,
  });
  expect(summarizeBots([], {}).pnlPct).toBeNull();
});

test.each([
  [-12.5, "−$12.50 (-1.25%)"],
  [-5.054, "−$5.05 (-0.51%)"],
  [-0.004, "$0.00 (0.00%)"],
])("a result of %s reads %s", (absolute, text) => {
  const bot = deviceBot({ simulatedPnl: { absolute, percent: 0 } });
  expect(pnlText(summarizeBots([bot], {}), "en")).toBe(text);
});
