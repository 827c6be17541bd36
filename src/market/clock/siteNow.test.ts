/*
 * Sends requests to a stubbed site under fake timers, on a phone whose clock is set wrong, and
 * measures the error left in `siteNow()`. The offset learned by one call is still held in the
 * next, so the order of calls within a test matters.
 */
import { afterEach, expect, test, vi } from "vitest";
import { testSite } from "../../platform/requests/testSite";
import { requestTimed, siteNow } from "./siteNow";

const HOUR = 3_600_000;
const NOON = Date.parse("2025-06-18T12:00:00.700Z");

afterEach(() => {
  vi.useRealTimers();
});

/** How far off the app is after an answer, on a phone whose clock is wrong by so much. */
async function errorAfter({
  wrongBy = 0,
  tookMs = 0,
  said = new Date(NOON).toUTCString(),
  age = 0,
}) {
  // The site's answer is dated NOON, halfway through the request, so the true time at the end is
  // NOON plus half of `tookMs`.
  vi.useFakeTimers({ now: NOON + wrongBy - tookMs / 2 });
  testSite({
    "*": () =>
      new Promise((answer) => {
        const reply = Response.json({}, { headers: { date: said, age: `${age}` } });
        setTimeout(answer, tookMs, reply);
      }),
  });
  const asked = requestTimed("/");
  await vi.advanceTimersByTimeAsync(tookMs);
  await asked;
  return siteNow() - (NOON + tookMs / 2);
}

test("the site's answers set a clock that is wrong, and only that", async () => {
  expect(await errorAfter({ said: "garbage" })).toBe(0);
  const hourBefore = new Date(NOON - HOUR).toUTCString();
  expect(await errorAfter({ said: hourBefore, age: 3600 })).toBe(0);
  // The date header drops NOON's 700 ms, so the bounds are -1600 and -600; the held 0 is within
  // 2000 of them and stays.
  expect(await errorAfter({ wrongBy: 900 })).toBe(900);
  expect(await errorAfter({ tookMs: 18_000 })).toBe(0);
  for (const wrongBy of [2 * HOUR, -10 * 60_000, 0]) {
    expect(Math.abs(await errorAfter({ wrongBy, tookMs: 400 }))).toBeLessThan(1000);
    // Nor does time jump about with the next answers.
    const error = await errorAfter({ wrongBy });
    expect(await errorAfter({ wrongBy, tookMs: 18_000 })).toBe(error);
  }
});

test("a start without a connection goes by what the last run knew of the clock", async () => {
  await errorAfter({ wrongBy: 2 * HOUR });
  vi.resetModules();
  // The new copy of the module starts with `ahead` at null, so it has to read the stored offset.
  const nextRun = await import("./siteNow");
  expect(nextRun.siteNow()).toBe(siteNow());
});
