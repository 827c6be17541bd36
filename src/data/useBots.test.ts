import { expect, test } from "vitest";
import { openPositions } from "../bots/results/botPositions";
import { serverBotInstance } from "../bots/server/serverBotRecords";
import { deviceBot, serverBot, serverId, simPosition } from "../bots/testBots";
import { readPaperBots } from "./useBots";

test("bots on a trading account and their positions are in no list that is called simulated", () => {
  const account = { venue: "account", accountId: `acc_${"0".repeat(26)}`, orderLots: 0.1 };
  const held = [simPosition()];
  const bots = [
    deviceBot({ id: "bot_here", simulatedPositions: held }),
    serverBotInstance(serverBot(), [], held),
    serverBotInstance(serverBot({ id: serverId("2"), ...account }), [], held),
  ];
  const paper = ["bot_here", serverId("1")];
  expect(readPaperBots({ getBots: () => bots }).map(({ id }) => id)).toEqual(paper);
  expect(openPositions(bots, {}).map(({ botId }) => botId)).toEqual(paper);
});
