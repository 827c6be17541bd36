import { expect, test } from "vitest";
import { withQuery } from "./linkQuery";

test.each([
  ["/bots/new", { capital: "1 000" }, "/bots/new?capital=1+000"],
  ["/bots/new?capital=9&strategy=grid", { capital: "5" }, "/bots/new?capital=5&strategy=grid"],
  ["/bots/new?strategy=grid", { symbol: "", preset: null }, "/bots/new?strategy=grid"],
  ["/leaderboard", {}, "/leaderboard"],
] as const)("%s with %o is %s", (link, values, result) => {
  expect(withQuery(link, values)).toBe(result);
});
