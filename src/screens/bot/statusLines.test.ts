import { expect, test } from "vitest";
import type { BotInstance } from "../../bots/botRecords";
import type { BotSimulationState } from "../../bots/results/botSimulationState";
import { serverBotInstance } from "../../bots/server/serverBotRecords";
import { deviceBot, serverBot, simSummary } from "../../bots/testBots";
import type { SimPosition } from "../../engine/simulation/sumUp";
import { statusLines } from "./statusLines";

const ready = (summary: Parameters<typeof simSummary>[0] = {}): BotSimulationState => ({
  status: "ready",
  summary: simSummary(summary),
  timeframe: "H1",
});
const empty = (status: "loading" | "unavailable"): BotSimulationState => ({
  status,
  summary: null,
  timeframe: null,
});
const waitingStop: BotSimulationState = { ...ready(), status: "unavailable" };
const onServer = (fields: Parameters<typeof serverBot>[0]) =>
  serverBotInstance(serverBot(fields), []);
const onAccount = (fields: Parameters<typeof serverBot>[0]) =>
  onServer({ venue: "account", accountId: `acc_${"0".repeat(26)}`, ...fields });

function textsOf(bot: BotInstance, run: BotSimulationState, isMarketClosed = false) {
  const situation = { bot, run, isMarketClosed, canMove: false, actionError: null };
  return statusLines(situation).map((line) => line.text.replace("simBot.", ""));
}

test.each<[string, BotInstance, BotSimulationState, boolean]>([
  ["statusLoading", deviceBot(), empty("loading"), false],
  ["statusUnavailable", deviceBot(), empty("unavailable"), false],
  ["statusServerUnavailable", onServer({}), empty("unavailable"), false],
  ["statusStopping", onServer({ status: "stopping" }), ready(), false],
  ["statusStopped", onServer({ status: "stopping" }), ready({ stopped: true }), false],
  ["statusStopping", onAccount({ status: "stopping" }), ready({ stopped: true }), false],
  ["statusStopped", deviceBot({ status: "stopped" }), ready({ stopped: true }), false],
  ["statusUnavailable", deviceBot({ status: "stopped" }), waitingStop, false],
  ["statusPaused", deviceBot({ status: "paused" }), ready({ waiting: true }), true],
  ["statusWaitingClosed", deviceBot(), ready({ waiting: true }), true],
  ["statusWaiting", deviceBot(), ready({ waiting: true }), false],
  ["statusRunningClosed", deviceBot(), ready(), true],
  ["statusRunning", deviceBot(), ready(), false],
])("%s", (text, bot, run, isMarketClosed) => {
  expect(textsOf(bot, run, isMarketClosed)[0]).toBe(text);
});

test("a bot-server bot tells of figures that are old and of a run that failed", () => {
  const bot = onServer({ health: "error", lastError: "feed_gap" });
  const run = { ...ready(), serverError: "unavailable" };
  expect(textsOf(bot, run).slice(1)).toEqual(["whereServer", "serverStale", "serverRunError"]);
});

test("a stopped bot doesn't run anywhere", () => {
  expect(textsOf(onServer({ status: "stopped" }), ready({ stopped: true }))).toEqual([
    "statusStopped",
  ]);
});

test("the figures of a bot on a trading account are said to be the strategy's", () => {
  expect(textsOf(onAccount({}), ready())).toContain("accountFigures");
  expect(textsOf(onServer({}), ready())).not.toContain("accountFigures");
});

test("open positions are said to be valued at the bid or the last close, once bars have closed", () => {
  const positions = [{ id: 1 } as SimPosition];
  expect(textsOf(deviceBot(), ready({ positions }))).toContain("markLive");
  expect(textsOf(deviceBot(), ready({ positions, markFromQuote: false }))).toContain("markClose");
  expect(textsOf(deviceBot(), ready({ positions, waiting: true }))).toEqual(["statusWaiting"]);
});
