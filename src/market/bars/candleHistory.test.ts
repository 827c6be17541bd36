import { describe, expect, test } from "vitest";
import { barsUpTo, historyReply } from "../testMarket";
import { type HistoryRequest, validateCandleHistory } from "./candleHistory";

const REQUEST: HistoryRequest = { symbol: "XAUUSD", timeframe: "M15", count: 500 };
const LAST = 1_750_000_500;
const BARS = barsUpTo(LAST, 3);
const [FIRST] = BARS;

describe("a history is refused", () => {
  test.each([
    ["invalid_history_contract", { ok: 1 }],
    ["invalid_history_contract", { symbol: "EURUSD" }],
    ["invalid_history_contract", { requested: "500" }],
    ["invalid_history_contract", { returned: 2 }],
    ["invalid_history_contract", { reason: undefined }],
    ["retained_history_not_stale", { historySource: "retained" }],
    ["invalid_history_receipt", { receivedAtUtc: undefined }],
    ["invalid_history_receipt", { receivedAtUtc: 1e20 }],
    ["history_receipt_missing", { receivedAtUtc: null }],
    ["invalid_broker_clock", { brokerNow: 1.5 }],
    ["invalid_broker_clock", { brokerNow: 0 }],
    ["invalid_history_bar", { candles: [FIRST, FIRST], returned: 2 }],
    ["invalid_history_bar", { candles: [{ ...FIRST, time: 0 }], returned: 1 }],
    ["invalid_history_bar", { candles: [{ ...FIRST, time: 1e20 }], returned: 1 }],
    ["invalid_history_bar", { candles: [{ ...FIRST, low: 2001.5 }], returned: 1 }],
    ["invalid_history_bar", { candles: [{ ...FIRST, volume: null }], returned: 1 }],
    ["invalid_history_bar", { candles: [null], returned: 1 }],
  ])("as %s: %j", (code, fields) => {
    expect(() => validateCandleHistory(historyReply(BARS, fields), REQUEST)).toThrow(code);
  });

  test("with more bars than asked for, or when there is no reply", () => {
    const few = { ...REQUEST, count: 2 };
    const contract = "invalid_history_contract";
    expect(() => validateCandleHistory(historyReply(BARS, { requested: 2 }), few)).toThrow(
      contract,
    );
    expect(() => validateCandleHistory(undefined, REQUEST)).toThrow(contract);
  });
});

test("a history without bars needs no receipt time", () => {
  const reply = historyReply([], { receivedAtUtc: null, brokerNow: undefined });
  expect(validateCandleHistory(reply, REQUEST).candles).toEqual([]);
});

describe("a forming bar", () => {
  const forming = { ...FIRST, time: LAST + 1800, basis: "M1+bid", subBars: 4 };
  const brokerNow = LAST + 1800 + 899;
  const accepted = (bar: object, now: number | null = brokerNow) =>
    validateCandleHistory(historyReply(BARS, { brokerNow: now, forming: bar }), REQUEST).forming;

  test("is kept without its unknown fields", () => {
    expect(accepted({ ...forming, extra: 1 })).toEqual(forming);
  });

  test.each([
    ["that is already closed", { time: LAST }],
    ["off the grid", { time: LAST + 450 }],
    ["that isn't the current one", { time: LAST + 900 }],
    ["of unknown making", { basis: "tick" }],
    ["of half a bar", { subBars: 1.5 }],
    ["with an impossible price", { high: 1 }],
  ])("%s is dropped", (_, fields) => {
    expect(accepted({ ...forming, ...fields })).toBeNull();
  });

  test("is dropped without the broker's time", () => {
    expect(accepted(forming, null)).toBeNull();
  });
});
