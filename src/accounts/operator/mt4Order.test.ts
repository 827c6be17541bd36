import { expect, test } from "vitest";
import { historyNet, viewHistoryOrder } from "./mt4Order";
import { formatLots, formatPrice, money } from "./orderTexts";

test.each([
  [{ kind: "market", cmd: 0 }, "buy", true],
  [{ kind: "market", cmd: 1 }, "sell", true],
  [{ kind: "market", cmd: 2 }, "record", true],
  [{ kind: "pending", cmd: 0 }, "pending", true],
  [{ kind: "balance", cmd: 0 }, "record", false],
  [null, "record", false],
])("the order %j counts as %s", (order, side, trade) => {
  expect(viewHistoryOrder(order)).toMatchObject({ side, trade });
});

test("a malformed order reads as if what is wrong with it were missing", () => {
  const order = { ticket: "7", brokerSymbol: "", lots: Number.NaN, digits: 9, profit: 10 };
  const view = viewHistoryOrder(order);
  expect(view).toMatchObject({ ticket: 0, symbol: "—", lots: null, digits: 5, profit: 10 });
  expect(historyNet(view)).toBeNull();
  expect(historyNet({ ...view, commission: -0.5, swap: 0 })).toBe(9.5);
});

test("figures keep the decimals that matter", () => {
  expect([0, 0.005, 0.0099, 0.123, 1500].map(formatLots)).toEqual([
    "0",
    "0.005",
    "0.0099",
    "0.12",
    "1,500",
  ]);
  expect(formatPrice(1234.5, 2)).toBe("1,234.50");
  expect(money(-0.004, "USD")).toBe("0.00 USD");
  expect(money(-1234.5, null)).toBe("-1,234.50");
});
