import { expect, test } from "vitest";
import { TickMarkType } from "./axis/tickMarkType";
import { makeTickFormatter } from "./makeTickFormatter";

test("west of UTC, too, a new year has its own name", () => {
  const write = makeTickFormatter("en", "America/New_York");
  const newYear = Date.UTC(2026, 0, 1, 3) / 1000;
  expect(write(newYear, TickMarkType.Year)).toBe("2026");
  expect(write(newYear, TickMarkType.Month)).toBe("Jan");
  expect(write(newYear, TickMarkType.DayOfMonth)).toBe("Dec 31");
});
