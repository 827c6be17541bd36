import { createTranslator } from "use-intl";
import { expect, test } from "vitest";
import { catalogOf } from "../messages/catalogs";
import { formatBacktestPct, formatBacktestReturn, num, pct, plainPct } from "./figureTexts";
import { formatParam, frameParamValue, type ParamFormat } from "./frameParams";

test.each([
  [pct, -1.5, "-1.50%"],
  [pct, 0, "0.00%"],
  [plainPct, 12.3, "12.30%"],
  [num, null, "—"],
  [num, 0.4, "0.40"],
  [formatBacktestReturn, 12.35, "+12.3%"],
  [formatBacktestReturn, Number.NaN, "—"],
  [formatBacktestPct, 18.44, "18.4%"],
])("%o writes %s as %s", (write, value, text) => {
  expect(write(value)).toBe(text);
});

const t = createTranslator({ locale: "en", messages: catalogOf("en") });

test.each<[ParamFormat, number | null, string]>([
  ["pct", 1.125, "1.13%"],
  ["count", 40, "40"],
  ["bars", 20, "20 bars"],
  ["atr", 1.5, "1.5× ATR"],
  ["ratio", 2.5, "1 : 2.5"],
  ["timeframe", 45, "M30"],
  ["pct", null, "—"],
])("a parameter shown as %s writes %s as %s", (format, value, text) => {
  expect(formatParam(t, format, value)).toBe(text);
});

test("an order ratio needs a base order", () => {
  expect(frameParamValue("orderRatio", { baseOrder: 50, safetyOrder: 100 })).toBe(2);
  expect(frameParamValue("orderRatio", { baseOrder: 0, safetyOrder: 100 })).toBeNull();
  expect(frameParamValue("bandPct", { gridCount: 40 })).toBeNull();
});
