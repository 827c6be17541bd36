import { expect, test } from "vitest";
import {
  engineParams,
  openForm,
  withParam,
  withReview,
  withStrategy,
  withSymbol,
  withTier,
} from "./createForm";

const LIMITS = { min: 100, max: 100_000 };
const open = (link: string, draft?: object) =>
  openForm(new URLSearchParams(link), LIMITS, { clientRef: "web_1", ...draft });

test("a link fills the form in, and what makes no sense in it is as usual", () => {
  expect(
    open("strategy=DCA&symbol=eurusd&preset=Aggressive&capital=0250", { symbol: "USOIL" }),
  ).toMatchObject({
    strategy: "dca",
    symbol: "EURUSD",
    tier: "aggressive",
    investmentText: "250",
  });
  const usual = { strategy: "grid", symbol: "XAUUSD", tier: "balanced" };
  expect(open("strategy=foo&symbol=XYZ&preset=wild", { strategy: "dca" })).toMatchObject(usual);
  for (const capital of ["abc", "50", "200000"]) {
    expect(open(`capital=${capital}`)).toMatchObject({ ...usual, investmentText: "0" });
  }
});

test("a link followed again means the bot that it was followed for before", () => {
  const left = open("strategy=dca&capital=500");
  expect(open("strategy=dca&capital=500", left).clientRef).toBe(left.clientRef);
  expect(open("strategy=dca&capital=600", left).clientRef).not.toBe(left.clientRef);
});

test("without a link the form is as it was left, however damaged its draft", () => {
  const edited = withParam(withSymbol(open("strategy=trend"), "EURUSD"), "fastMa", 12, 1.1);
  const left = withParam(edited, "slowMa", Number.NaN, 1.1);
  expect(open("", JSON.parse(JSON.stringify(left)))).toEqual(left);
  const damaged = {
    strategy: 7,
    symbol: "EURUSD",
    tier: null,
    botName: "",
    params: { fastMa: "x" },
  };
  expect(open("", damaged)).toEqual({ ...open(""), symbol: "EURUSD" });
});

test("a form makes another bot only when it was changed since the last review", () => {
  const form = withReview(withParam(open(""), "gridCount", 20, 2000));
  const later = open("", JSON.parse(JSON.stringify(form)));
  expect(withReview(later)).toBe(later);
  const changed = withReview(withParam(later, "gridCount", 21, 2000));
  expect(changed.clientRef).not.toBe(form.clientRef);
  expect(withReview(changed)).toBe(changed);
});

test("two tabs that begin with the same form make a bot each", () => {
  const form = open("");
  const other = withParam(form, "gridCount", 20, 2000);
  expect(withReview(other).clientRef).not.toBe(withReview(form).clientRef);
});

test("a preset's grid follows the price; an edit keeps what is on the screen", () => {
  const form = open("");
  expect(engineParams(form, 2000)).toMatchObject({ upperPrice: 2080, lowerPrice: 1920 });
  expect(engineParams(form, null)).not.toHaveProperty("upperPrice");

  const edited = withParam(form, "gridCount", 20, 2000);
  expect(edited.tier).toBe("custom");
  expect(engineParams(edited, 2500)).toMatchObject({ upperPrice: 2080, gridCount: 20 });
  expect(engineParams(withTier(edited, "balanced", 2500), 2500).gridCount).toBe(40);
});

test("another market drops the bounds of a grid, so that its band applies there", () => {
  const gold = withParam(open(""), "upperPrice", 2500, 2000);
  expect(withSymbol(gold, "XAUUSD")).toBe(gold);
  const euro = withSymbol(gold, "EURUSD");
  expect(euro.tier).toBe("custom");
  expect(engineParams(euro, 1.1)).toMatchObject({ upperPrice: 1.144, lowerPrice: 1.056 });
});

test("another engine starts balanced and under its own name", () => {
  const named = { ...open("preset=aggressive"), botName: "Mine" };
  expect(withStrategy(named, "grid")).toMatchObject({ tier: "balanced", botName: "Mine" });
  expect(withStrategy(named, "dca")).toMatchObject({ tier: "balanced", botName: null });
});
