import { expect, test } from "vitest";
import type { BotInstance } from "../botRecords";
import type { SimEvent } from "../journal/journal";
import { deviceBot } from "../testBots";
import { createBody, moveBody, newClientRef } from "./createBody";

const HOUR = 3_600_000;
const NOW = Date.UTC(2025, 5, 20);

function bodyOf(fields: object) {
  return createBody({ ...deviceBot(), clientRef: "web_1", ...fields });
}

test("a body carries only what the bot server takes", () => {
  const params = { gridCount: 40, _x: 1, "9lives": 9, upperPrice: Number.NaN };
  const account = { id: `acc_${"0".repeat(26)}`, orderLots: 0.014 };
  const body = bodyOf({ params, investment: 100.006, spread: 0, account });
  expect(JSON.stringify(body)).toBe(
    JSON.stringify({
      name: "Gold trend",
      engine: "trend",
      symbol: "XAUUSD",
      presetId: "trend-balanced",
      params: { gridCount: 40 },
      investmentUsd: 100.01,
      clientRef: "web_1",
      account: { ...account, orderLots: 0.01 },
    }),
  );
  expect(bodyOf({ account: { id: "acc_1", orderLots: 1 } })).not.toHaveProperty("account");
});

test.each([
  [{ name: "x".repeat(100) }, { name: "x".repeat(80) }],
  [{ name: ` ${"🦊".repeat(79)} fox` }, { name: "🦊".repeat(79) }],
  [{ name: "\u0000\u0085\n" }, { name: "XAUUSD Bot" }],
  [{ name: "a\tb" }, { name: "a b" }],
  [{ presetId: "Grid" }, { presetId: "custom" }],
  [{ presetId: "my_grid" }, { presetId: "custom" }],
])("%j is sent as %j", (fields, sent) => {
  expect(bodyOf(fields)).toMatchObject(sent);
});

test("client references are made of 20 random characters", () => {
  expect(newClientRef((count) => new Uint8Array(count).fill(255))).toBe(`web_${"z".repeat(20)}`);
  expect(newClientRef()).toMatch(/^web_[0-9a-hjkmnp-tv-z]{20}$/);
});

function move(fields: Partial<BotInstance>, events: [kind: string, hoursAgo: number][] = []) {
  const createdAt = new Date(NOW - 100 * HOUR).toISOString();
  const journal = events.map(([kind, hoursAgo], id): SimEvent => {
    const event = { id: String(id), botId: "bot_one", kind, atUtc: NOW - hoursAgo * HOUR };
    return { ...event, simulation: true, storedLocally: true };
  });
  const result = moveBody(deviceBot({ createdAt, ...fields }), journal, NOW);
  if (!result.ok) return result.reason;
  expect(result.body.clientRef).toBe("bot_one");
  return result.body.import?.history.map(({ kind, at }) => [kind, (NOW - Date.parse(at)) / HOUR]);
}

test.each([
  [{ status: "stopped" }, "stopped"],
  [{ createdAt: new Date(NOW - 168 * HOUR).toISOString() }, "tooOld"],
  [{ createdAt: new Date(NOW + 1).toISOString() }, "tooOld"],
  [{ createdAt: new Date(NOW - 166 * HOUR).toISOString() }, []],
] as const)("a bot with %j moves with the history %j", (fields, expected) => {
  expect(move(fields)).toEqual(expected);
});

test("the history of a moved bot alternates and ends with its status", () => {
  const pauses: [string, number][] = [
    ["resume", 10],
    ["pause", 20],
    ["pause", 30],
    ["pause", 101],
  ];
  expect(move({}, pauses)).toEqual([
    ["pause", 30],
    ["resume", 10],
  ]);
  expect(move({ status: "paused" })).toEqual([["pause", 5 / 3600]]);
  expect(move({}, [["pause", 0]])).toEqual([
    ["pause", 0],
    ["resume", 0],
  ]);
});

test("a bot with more than 200 pauses and resumes stays", () => {
  const events = (count: number) =>
    Array.from({ length: count }, (_, i): [string, number] => [
      i % 2 === 0 ? "pause" : "start",
      99 - i / 10,
    ]);
  expect(move({}, events(200))).toHaveLength(200);
  expect(move({}, events(202))).toBe("history");
});
