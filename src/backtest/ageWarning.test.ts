import { expect, test } from "vitest";
import { ageWarning } from "./ageWarning";

const NOW = Date.UTC(2026, 10, 14, 12);
const HOURS_48 = 48 * 3600;

test.each([
  [{ stale: false, generatedAtUtc: NOW / 1000 - HOURS_48 }, null],
  [{ stale: false, generatedAtUtc: NOW / 1000 - HOURS_48 - 1 }, "backtest.old"],
  [{ stale: true, generatedAtUtc: NOW / 1000 - HOURS_48 - 1 }, "backtest.stale"],
  [{ stale: false, generatedAtUtc: 0 }, null],
])("of %o it says %s", (list, warning) => {
  expect(ageWarning(list, NOW)).toBe(warning);
});
