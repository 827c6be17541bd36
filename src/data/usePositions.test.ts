import { expect, test } from "vitest";
import type { BotsServiceStatus } from "../bots/botRecords";
import { serverBotInstance } from "../bots/server/serverBotRecords";
import { deviceBot, serverBot } from "../bots/testBots";
import { positionsState } from "./usePositions";

const service: BotsServiceStatus = {
  mode: "server",
  wallet: null,
  movable: 0,
  awaitedBots: 0,
  hiddenServerBots: false,
  stale: false,
};
const run = { simulatedPnl: { absolute: 0, percent: 0 }, simulatedPositions: [] };
const ran = deviceBot({ id: "bot_ran" });
const silent = deviceBot({ id: "bot_silent" });
const onServer = serverBotInstance(serverBot(), []);
const pending = serverBotInstance(serverBot({ pnlUsd: null }), []);
const failing = serverBotInstance(serverBot({ pnlUsd: null, health: "error" }), []);

test.each([
  ["known", { bots: [ran, onServer, failing] }],
  ["awaited", { bots: [ran, pending] }],
  ["awaited", { bots: [ran, silent] }],
  ["lacksBars", { bots: [ran, silent], unavailable: ["bot_silent"] }],
  ["awaited", { bots: [], held: 0, service: { ...service, mode: "checking" } }],
  ["outOfSight", { bots: [], held: 0, service: { ...service, mode: "unreachable" } }],
] as const)("positions are %s", (state, reading) => {
  const results = { bot_ran: run };
  const bots = [...reading.bots];
  expect(positionsState({ held: 1, service, results, unavailable: [], ...reading, bots })).toBe(
    state,
  );
});
