import { beforeEach, expect, test } from "vitest";
import type { SummaryFill } from "../../engine/simulation/simPast";
import { FILL_SEEN_PREFIX } from "../device/deviceBots";
import { announceFills, fillNotices } from "./fillNotices";
import { readNoticeLog } from "./notices";

beforeEach(() => localStorage.clear());

const fill = (atUtc: number, fields: Partial<SummaryFill> = {}): SummaryFill => ({
  atUtc,
  side: "buy",
  price: 2000.5,
  qty: 1,
  tag: "grid-buy",
  pnlUsd: null,
  ...fields,
});

test("equal fills are told apart, in every later call alike", () => {
  const closed = { side: "sell", tag: "stop", pnlUsd: -0.125 } as const;
  const fills = [fill(1), fill(1), fill(2, closed), fill(2, { tag: "stop-bot" }), fill(3)];
  const notices = fillNotices("bot_one", "XAUUSD", fills);
  expect(notices.map(({ id }) => id)).toEqual([
    "bot_one:1:buy:grid-buy:2000.5",
    "bot_one:1:buy:grid-buy:2000.5:2",
    "bot_one:2:sell:stop:2000.5",
    "bot_one:3:buy:grid-buy:2000.5",
  ]);
  expect(notices[2]).toMatchObject({ type: "botStopLoss", atUtc: 2000, pnl: -0.12 });
  expect(notices[0]).not.toHaveProperty("pnl");
  expect(fillNotices("bot_one", "XAUUSD", fills, 1)).toEqual(notices.slice(2));
});

test("only the newest 20 new fills are announced, and never again", () => {
  const fills = Array.from({ length: 25 }, (_, i) => fill(i + 1));
  announceFills("bot_one", "XAUUSD", fills);
  expect(readNoticeLog().map(({ atUtc }) => atUtc / 1000)).toEqual(
    Array.from({ length: 20 }, (_, i) => 25 - i),
  );
  expect(localStorage.getItem(`${FILL_SEEN_PREFIX}bot_one`)).toBe("25");
  localStorage.removeItem("halvoquin_notices_v1");
  announceFills("bot_one", "XAUUSD", fills);
  expect(readNoticeLog()).toEqual([]);
  announceFills("bot_one", "XAUUSD", [...fills, fill(26)]);
  expect(readNoticeLog()).toHaveLength(1);
});
