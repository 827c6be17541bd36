import { expect, test } from "vitest";
import { openPositions } from "../../bots/botPositions";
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
