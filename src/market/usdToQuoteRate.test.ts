import { expect, test } from "vitest";
import { usdToQuoteRate } from "./usdToQuoteRate";

test.each([
  ["EURUSD", null, null, 1],
  ["USOIL", null, null, 1],
  ["USDJPY", 150, null, 150],
  ["USDCHF", null, 150, null],
  ["EURJPY", 170, 150, 150],
  ["GBPJPY", 170, null, null],
])("a USD in the quote currency of %s at %s, USDJPY at %s: %s", (symbol, price, usdJpy, rate) => {
  expect(usdToQuoteRate(symbol, price, usdJpy)).toBe(rate);
});
