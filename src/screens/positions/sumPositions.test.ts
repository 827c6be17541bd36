import { expect, test } from "vitest";
import { openPositions } from "../../bots/results/botPositions";
import { deviceBot, simPosition } from "../../bots/testBots";
import { formatSignedCurrency } from "../../ui/format";
import { sumPositions } from "./sumPositions";

const holds = (id: string, ...results: number[]) =>
  deviceBot({ id, simulatedPositions: results.map((pnlUsd, id) => simPosition({ id, pnlUsd })) });

test("gains and losses that make up for each other come to nothing, without a sign", () => {
  const positions = openPositions([holds("bot_a", 0.1, 0.2), holds("bot_b", -0.3)], {});
  const { count, bots, pnlUsd } = sumPositions(positions);
  expect([count, bots, formatSignedCurrency(pnlUsd)]).toEqual([3, 2, "$0.00"]);
});

test("parts of a cent count, as they do in each bot's own figures", () => {
  const held = Array.from({ length: 10 }, () => 0.004);
  const positions = openPositions([holds("bot_a", ...held), holds("bot_b", ...held)], {});
  expect(sumPositions(positions).pnlUsd).toBe(0.08);
});
