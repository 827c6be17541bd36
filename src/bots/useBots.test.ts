import { expect, test } from "vitest";
import type { BotInstance } from "./botRecords";
import { readPaperBots } from "./botsService";
import { serverBotInstance } from "./server/serverBotRecords";
import { deviceBot, serverBot, serverId } from "./testBots";
import { createBotsReader } from "./useBots";

test("the list stays the same while a price moves the figures of device bots", () => {
  const read = createBotsReader();
  const listOf = (...changes: Partial<BotInstance>[]) =>
    read({ getBots: () => changes.map((change) => deviceBot({ id: "bot_a", ...change })) });

  const first = listOf({});
  expect(first).toHaveLength(1);
  expect(listOf({ simulatedPnl: { absolute: 5, percent: 0.5 } })).toBe(first);
  expect(listOf({ status: "paused" })).not.toBe(first);

  const onServer = listOf({ runsOn: "server" });
  const moved = { runsOn: "server", simulatedPnl: { absolute: 5, percent: 0.5 } } as const;
  expect(listOf(moved)).not.toBe(onServer);
});

test("bots on a trading account are no paper bots", () => {
  const account = { venue: "account", accountId: `acc_${"0".repeat(26)}`, orderLots: 0.1 };
  const bots = [
    deviceBot({ id: "bot_here" }),
    serverBotInstance(serverBot(), []),
    serverBotInstance(serverBot({ id: serverId("2"), ...account }), []),
  ];
  const paper = readPaperBots({ getBots: () => bots });
  expect(paper.map(({ id }) => id)).toEqual(["bot_here", serverId("1")]);
});
