import { expect, test } from "vitest";
import { viewHistoryOrder } from "../../../accounts/operator/mt4Order";
import type { SimEvent } from "../../../bots/journal/journal";
import { isEventShown, isOrderShown } from "./bookFilter";

const seconds = (time: string) => Date.parse(time) / 1000;

test.each([
  [{ symbol: " xau ", day: "" }, true],
  [{ symbol: "  ", day: "" }, true],
  [{ symbol: "EUR", day: "" }, false],
  [{ symbol: "", day: "2026-10-09" }, true],
  [{ symbol: "", day: "2026-10-10" }, true],
  [{ symbol: "", day: "2026-10-11" }, false],
])("an order over midnight is shown for %j: %s", (filter, isShown) => {
  const order = viewHistoryOrder({
    brokerSymbol: "XAUUSD",
    openTime: seconds("2026-10-09T23:50:00Z"),
    closeTime: seconds("2026-10-10T00:10:00Z"),
  });
  expect(isOrderShown(order, filter)).toBe(isShown);
});

test("an action without a symbol outlasts the symbol's filter, but not the day's", () => {
  const pause = { kind: "pause", atUtc: Date.parse("2026-10-10T08:00:00Z") } as SimEvent;
  const close = { ...pause, kind: "close", position: { symbol: "XAUUSD" } };
  const shown = (filter: { symbol: string; day: string }) =>
    [pause, close].filter((event) => isEventShown(event, filter)).map(({ kind }) => kind);
  expect(shown({ symbol: "eur", day: "" })).toEqual(["pause"]);
  expect(shown({ symbol: "", day: "2026-10-09" })).toEqual([]);
  expect(shown({ symbol: "usd", day: "2026-10-10" })).toEqual(["pause", "close"]);
});
