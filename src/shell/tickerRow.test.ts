import { expect, test } from "vitest";
import { readQuote } from "../market/quote";
import { textsIn } from "../messages/testTexts";
import { changeDirection, selectedTickerSymbol, tickerRow } from "./tickerRow";

const t = textsIn("en");

test("a row shows a dash for each figure that the feed doesn't have", () => {
  const unknown = { symbol: "USOIL", name: "Crude Oil (WTI)", price: "—", change: "—" };
  expect(tickerRow("USOIL", null, t)).toEqual({
    ...unknown,
    positive: false,
    available: false,
    stale: false,
  });
  const quote = { symbol: "USOIL", bid: 71.2, formattedPrice: "71.200", formattedChangePct: "0%" };
  expect(tickerRow("USOIL", readQuote(quote), t)).toEqual({
    ...unknown,
    price: "71.200",
    positive: true,
    available: true,
    stale: false,
  });
});

test.each([
  ["+0.42%", "up"],
  ["-0.42%", "down"],
  ["−1.05%", "down"],
  [" +3% ", "up"],
  ["0.00%", null],
  ["+0.00%", null],
  ["-0", null],
  ["0.42%", null],
  ["—", null],
  ["-", null],
])("the change %j points %s", (change, direction) => {
  expect(changeDirection(change)).toBe(direction);
});

test("the strip lights the picked symbol only when it shows it", () => {
  expect(selectedTickerSymbol("GBPUSD")).toBe("GBPUSD");
  expect(selectedTickerSymbol("AUDUSD")).toBe("XAUUSD");
  expect(selectedTickerSymbol(null)).toBe("XAUUSD");
});
