import { expect, test } from "vitest";
import { ageWarning } from "./ageWarning";

const NOW = Date.UTC(2026, 10, 14, 12);
const HOURS_48 = NOW / 1000 - 48 * 3600;

test.each([
  [{ generatedAtUtc: HOURS_48 }, null],
  [{ generatedAtUtc: HOURS_48 - 1 }, "old"],
  [{ generatedAtUtc: HOURS_48 - 1, sample: true }, null],
  [{ generatedAtUtc: HOURS_48 - 1, stale: true }, "stale"],
  [{ generatedAtUtc: 0 }, null],
])("of %o it says %s", (list, warning) => {
  expect(ageWarning({ stale: false, sample: false, ...list }, NOW)).toBe(warning);
});

test("a list that is made once a week is old after eight days", () => {
  const list = { stale: false, sample: false, generatedAtUtc: NOW / 1000 };
  const afterDays = (days: number) => ageWarning(list, NOW + days * 86_400_000, true);
  expect([afterDays(8), afterDays(8.1)]).toEqual([null, "old"]);
});
