import { beforeEach, expect, test } from "vitest";
import { createFavourites } from "./useFavourites";

const KEY = "symbols";
const EARLIER = "earlier symbols";
const SYMBOLS = {
  key: KEY,
  earlierKey: EARLIER,
  allowed: ["XAUUSD", "EURUSD", "GBPUSD", "USOIL"],
} as const;
const ENGINES = { key: "engines", allowed: ["grid", "trend"] } as const;
const stored = (key: string) => localStorage.getItem(key);

beforeEach(() => localStorage.clear());

test("favourites keep the order of the watchlist, now and after a restart", () => {
  const { favourites, toggle } = createFavourites(SYMBOLS);
  toggle("EURUSD");
  toggle("XAUUSD");
  toggle("USOIL");
  toggle("EURUSD");
  expect(favourites.get()).toEqual(["XAUUSD", "USOIL"]);
  expect(createFavourites(SYMBOLS).favourites.get()).toEqual(["XAUUSD", "USOIL"]);
});

test.each([
  ['["trend","grid","trend","Grid","custom",3]', ["grid", "trend"]],
  ['{"grid":true}', []],
  ['"grid"', []],
  ["[", []],
])("stored as %s they read as %j", (text, engines) => {
  localStorage.setItem(ENGINES.key, text);
  expect(createFavourites(ENGINES).favourites.get()).toEqual(engines);
});

test.each([
  [null, '["GBPUSD","EURUSD"]', '["EURUSD","GBPUSD"]'],
  ['["USOIL"]', '["GBPUSD","EURUSD"]', '["USOIL"]'],
  [null, "[]", null],
])("an earlier list moves on: %s and %s make %s", (current, earlier, kept) => {
  if (current) localStorage.setItem(KEY, current);
  localStorage.setItem(EARLIER, earlier);
  const { favourites } = createFavourites(SYMBOLS);
  expect(favourites.get()).toEqual(JSON.parse(kept ?? "[]"));
  expect([stored(KEY), stored(EARLIER)]).toEqual([kept, null]);
});
