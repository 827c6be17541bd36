import { expect, test } from "vitest";
import { buildCreateBotHref, withRawCapital } from "./createBotLink";

test("a link fills in what is known", () => {
  expect(
    buildCreateBotHref({
      strategy: "dca",
      symbol: "EURUSD",
      preset: "aggressive",
      capital: 2500.5,
    }),
  ).toBe("/bots/new?strategy=dca&symbol=EURUSD&preset=aggressive&capital=2500.5");
  for (const capital of [0, -5, Number.NaN, Number.POSITIVE_INFINITY]) {
    expect(buildCreateBotHref({ strategy: "grid", symbol: "", capital })).toBe(
      "/bots/new?strategy=grid",
    );
  }
});

test("another link's capital is handed on untested", () => {
  const link = "/bots/new?strategy=grid";
  expect(withRawCapital(link, " 1 000 ")).toBe(`${link}&capital=1+000`);
  expect(withRawCapital(`${link}&capital=900&preset=custom`, "abc")).toBe(
    `${link}&capital=abc&preset=custom`,
  );
  expect(withRawCapital(link, " ")).toBe(link);
});
