import { expect, test } from "vitest";
import { textsIn } from "../../messages/testTexts";
import { formatParam, frameParamValue, type ParamFormat } from "./shownParams";

const t = textsIn("en");

test.each<[ParamFormat, number | null, string]>([
  ["pct", 1.125, "1.13%"],
  ["count", 40, "40"],
  ["bars", 20, "20 bars"],
  ["atr", 1.5, "1.5× ATR"],
  ["ratio", 2.5, "1 : 2.5"],
  ["minutes", 45, "M30"],
  ["pct", null, "—"],
])("a parameter shown as %s writes %s as %s", (format, value, text) => {
  expect(formatParam(t, format, value)).toBe(text);
});

test("an order ratio needs a base order", () => {
  expect(frameParamValue("orderRatio", { baseOrder: 50, safetyOrder: 100 })).toBe(2);
  expect(frameParamValue("orderRatio", { baseOrder: 0, safetyOrder: 100 })).toBeNull();
  expect(frameParamValue("bandPct", { gridCount: 40 })).toBeNull();
});
