import { expect, test } from "vitest";
import { presetsFor } from "../../engine/catalog";
import { SUMMARY_FIGURES, serverBot, serverId } from "../testBots";
import { readPositions } from "./readPositions";
import { readSimSummary } from "./readSimSummary";
import { readServerBot, readServerWallet, serverBotInstance } from "./serverBotRecords";

test("a bot-server bot becomes a bot like any other", () => {
  const bot = serverBot({ status: "stopping", pnlUsd: null, spread: 0 });
  const position = { id: 1, side: "short", qty: 2, entry: 30, openedUtc: 5, pnlUsd: 1 };
  const positions = readPositions({ markPrice: 29, positions: [position] });
  expect(serverBotInstance(bot, presetsFor("grid"), positions)).toMatchObject({
    strategyId: "grid",
    investment: 500,
    allocatedCapital: 500,
    status: "stopped",
    riskLabel: "high",
    highDrawdown: true,
    simulatedPnl: { absolute: 0, percent: 0.2 },
    pnlPending: true,
    simulatedPositions: [{ direction: "short", entryPrice: 30, markPrice: 29 }],
    runsOn: "server",
    server: { status: "stopping", health: null },
  });
  expect(serverBotInstance(bot, [])).toMatchObject({ riskLabel: "medium", styleLabel: "range" });
});

test("a bot on a trading account says so", () => {
  const accountId = `acc_${"0".repeat(26)}`;
  const mirror = { open: 1, lots: 0.1, missing: 0, unsure: 0 };
  const bot = serverBot({ venue: "account", accountId, mirror: mirror as never });
  expect(serverBotInstance(bot, []).server?.account).toEqual({
    id: accountId,
    orderLots: 0,
    mirror: { ...mirror, lastReason: null, blocked: null, at: null },
  });
  const simulated = serverBot({ accountId });
  expect(serverBotInstance(simulated, []).server).not.toHaveProperty("account");
});

test("malformed fields get a default; a record without identity is none", () => {
  const identity = { id: serverId("1"), engine: "dca", symbol: "EURUSD" };
  const odd = { ...identity, params: { a: 1, b: "2" }, pnlUsd: "1", createdAt: "soon", spread: -1 };
  expect(readServerBot(odd)).toMatchObject({
    name: "EURUSD Bot",
    params: { a: 1 },
    investmentUsd: 0,
    pnlUsd: null,
    createdAt: "1970-01-01T00:00:00.000Z",
    spread: undefined,
  });
  for (const name of ["id", "engine", "symbol"]) {
    expect(
      readServerBot({ ...identity, [name]: "x".repeat(name === "symbol" ? 0 : 1) }),
    ).toBeNull();
  }
});

test("a summary with holes can still be shown, one without its figures can't", () => {
  const position = { id: 1, side: "long", qty: 1, entry: 2, openedUtc: 3, pnlUsd: 4 };
  const order = { id: 1, kind: "stop", side: "sell", price: 2, qty: 1, tag: "not known here" };
  const summary = readSimSummary({
    ...SUMMARY_FIGURES,
    timeframe: "M15",
    winRatePct: "50",
    gridRange: [1],
    positions: [position, { ...position, qty: null }],
    orders: [order, { ...order, price: null }],
    equity: [[1, 2], [3], null],
    lastBarCloseUtc: 1e300,
  });
  expect(summary).toMatchObject({
    timeframe: "M15",
    winRatePct: null,
    gridRange: null,
    positions: [{ direction: "long", entryPrice: 2, markPrice: 2 }],
    orders: [order],
    equity: [[1, 2]],
    lastBarCloseUtc: null,
    fills: [],
  });
  expect(readSimSummary({ ...SUMMARY_FIGURES, realizedUsd: null })).toBeNull();
  expect(readServerWallet({ startingBalanceUsd: 1000 })).toBeNull();
});
