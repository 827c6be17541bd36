import { expect, test } from "vitest";
import type { Notice } from "../bots/notices/notices";
import { textsIn } from "../messages/testTexts";
import { noticeDetail, noticeTitle } from "./noticeTexts";

const t = textsIn("en");
const atUtc = Date.UTC(2025, 2, 14, 21);
const botNames = new Map([["bot_1", "Slow gold"]]);

test.each<[Partial<Notice>, string, string]>([
  [
    { type: "marketClosed" },
    "Market closed",
    "03-14 21:00 UTC · Prices pause until the next session opens.",
  ],
  [
    { type: "botFill", botId: "bot_1", side: "sell", symbol: "XAUUSD", price: 3880.31, pnl: -12.5 },
    "Slow gold sell fill",
    "03-14 21:00 UTC · XAUUSD · @ 3880.31 · -12.50 USD",
  ],
  [
    { type: "botStopLoss", botId: "bot_gone", price: 12345.678, pnl: 0 },
    "bot_gone stop loss hit",
    "03-14 21:00 UTC · @ 12345.68 · +0.00 USD",
  ],
  [
    { type: "botAddFunds", botId: "bot_1", amount: 500 },
    "Slow gold received more funds",
    "03-14 21:00 UTC · +500.00 USD",
  ],
  [{ type: "botCreate", botId: "bot_1", amount: 500 }, "Slow gold created", "03-14 21:00 UTC"],
])("%j reads as a title and a line of figures", (fields, title, detail) => {
  const notice: Notice = { id: "n", type: "botCreate", atUtc, ...fields };
  expect(noticeTitle(notice, botNames, t)).toBe(title);
  expect(noticeDetail(notice, t)).toBe(detail);
});
