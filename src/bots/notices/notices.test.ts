import { beforeEach, expect, test, vi } from "vitest";
import { onAppEvent } from "../../platform/appEvents";
import { appendSimEvent, readSimJournal } from "../journal/journal";
import { NOTICES_EVENT } from "./announceNotices";
import {
  appendNotices,
  collectNotices,
  formatNoticeTime,
  formatSignedUsd,
  markNoticesRead,
  NOTICE_LOG_KEY,
  type Notice,
  readNoticeLog,
  readNoticesReadAt,
  unreadCount,
} from "./notices";

beforeEach(() => localStorage.clear());

const fill = (atUtc: number): Notice => ({ id: String(atUtc), type: "botFill", atUtc });

test("the log keeps the newest 100, each once", () => {
  const told = vi.fn();
  const stop = onAppEvent(NOTICES_EVENT, told);
  appendNotices([fill(0)]);
  appendNotices(Array.from({ length: 101 }, (_, at) => fill(at)));
  appendNotices([fill(50)]);
  stop();
  appendNotices([fill(0.5)]);
  expect(told).toHaveBeenCalledTimes(2);
  expect(readNoticeLog().map(({ atUtc }) => atUtc)).toEqual(
    Array.from({ length: 100 }, (_, i) => 100 - i),
  );
});

test("the feed joins journal and log, newest first and the journal before the log", () => {
  appendSimEvent({ id: "stop:a:5", botId: "a", kind: "stop", atUtc: 5 });
  appendSimEvent({ id: "rename:a:6", botId: "a", kind: "rename", atUtc: 6 });
  appendNotices([fill(5), fill(9)]);
  const feed = collectNotices(readSimJournal(), readNoticeLog());
  expect(feed.map(({ id }) => id)).toEqual(["9", "j:stop:a:5", "5"]);
  expect(feed[1]).toMatchObject({ type: "botStop", botId: "a" });
  expect(unreadCount(feed, 5)).toBe(1);
  appendNotices(Array.from({ length: 70 }, (_, i) => fill(10 + i)));
  expect(collectNotices(readSimJournal(), readNoticeLog())).toHaveLength(50);
});

test("an open feed sees a notice before its append returns", () => {
  const seen = vi.fn(() => readNoticeLog().length);
  const stop = onAppEvent(NOTICES_EVENT, seen);
  appendNotices([fill(1)]);
  expect(seen).toHaveReturnedWith(1);
  stop();
});

test("the read marker falls back to never", () => {
  localStorage.setItem("halvoquin_notices_read_v1", "abc");
  expect(readNoticesReadAt()).toBe(0);
  markNoticesRead(12);
  expect(readNoticesReadAt()).toBe(12);
});

test("a time that no date can hold silences nothing", () => {
  localStorage.setItem(NOTICE_LOG_KEY, JSON.stringify([fill(1e300), fill(7)]));
  expect(readNoticeLog()).toEqual([fill(7)]);
  markNoticesRead(1e300);
  expect(readNoticesReadAt()).toBe(0);
});

test("writes times and amounts", () => {
  expect(formatNoticeTime(Date.UTC(2025, 0, 1))).toBe("01-01 00:00 UTC");
  expect(formatNoticeTime(Date.UTC(2025, 2, 7, 9, 5))).toBe("03-07 09:05 UTC");
  expect([0, -12.3456, -0.004].map(formatSignedUsd)).toEqual([
    "+0.00 USD",
    "-12.35 USD",
    "-0.00 USD",
  ]);
});
