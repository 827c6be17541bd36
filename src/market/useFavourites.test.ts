import { beforeEach, expect, test } from "vitest";
import { createFavourites, FAVOURITE_ENGINES, FAVOURITE_SYMBOLS } from "./useFavourites";

const KEY = "halvoquin_markets_favourites_v1";
const EARLIER = "halvoquin.markets.favourites.v1";
const stored = (key: string) => localStorage.getItem(key);

beforeEach(() => localStorage.clear());

test("favourites keep the order of the watchlist, now and after a restart", () => {
  const { favourites, toggle } = createFavourites(FAVOURITE_SYMBOLS);
  toggle("EURUSD");
  toggle("XAUUSD");
  toggle("USOIL");
  toggle("EURUSD");
  expect(favourites.get()).toEqual(["XAUUSD", "USOIL"]);
  expect(createFavourites(FAVOURITE_SYMBOLS).favourites.get()).toEqual(["XAUUSD", "USOIL"]);
});

test.each([
  ['["trend","grid","trend","Grid","custom",3]', ["grid", "trend"]],
  ['{"grid":true}', []],
  ['"grid"', []],
  ["[", []],
])("stored as %s they read as %j", (text, engines) => {
  localStorage.setItem(FAVOURITE_ENGINES.key, text);
  expect(createFavourites(FAVOURITE_ENGINES).favourites.get()).toEqual(engines);
});

test.each([
  [null, '["GBPUSD","EURUSD"]', '["EURUSD","GBPUSD"]'],
  ['["USOIL"]', '["GBPUSD","EURUSD"]', '["USOIL"]'],
  [null, "[]", null],
])("an earlier list moves on: %s and %s make %s", (current, earlier, kept) => {
  if (current) localStorage.setItem(KEY, current);
  localStorage.setItem(EARLIER, earlier);
  const { favourites } = createFavourites(FAVOURITE_SYMBOLS);
  expect(favourites.get()).toEqual(JSON.parse(kept ?? "[]"));
  expect([stored(KEY), stored(EARLIER)]).toEqual([kept, null]);
});
