import { useState } from "react";
import { asText, readEach } from "../fields";
import { parseJson } from "../requests/requestJson";
import { browserStore } from "./browserStore";
import { createStore, useStore } from "./createStore";

/** A list of favourites on the device. */
export interface FavouriteList<T extends string> {
  key: string;
  /** An earlier key, whose list moves on to the current one. */
  earlierKey?: string;
  /** What may be a favourite, in the order of every list. */
  allowed: readonly T[];
}

/** The user's favourites of a list, and the operation that adds one or takes it out. */
export function useFavourites<T extends string>(list: FavouriteList<T>) {
  const [{ favourites, toggle }] = useState(() => createFavourites(list));
  return { favourites: useStore(favourites), toggle };
}

/** Where the device refuses to store, a change lasts as long as the page. */
export function createFavourites<T extends string>(list: FavouriteList<T>) {
  const favourites = createStore(loadFavourites(list));
  const toggle = (item: T) => {
    const next = toggleFavourite(favourites.get(), item, list.allowed);
    browserStore.set(list.key, JSON.stringify(next));
    favourites.set(next);
  };
  return { favourites, toggle };
}

function loadFavourites<T extends string>({ key, earlierKey, allowed }: FavouriteList<T>): T[] {
  const current = browserStore.get(key);
  const earlier = earlierKey ? browserStore.get(earlierKey) : null;
  const favourites = parseFavourites(current ?? earlier, allowed);
  if (!earlierKey || earlier === null) return favourites;
  const hasNothingToMove = current !== null || favourites.length === 0;
  const isDone = hasNothingToMove || browserStore.set(key, JSON.stringify(favourites));
  if (isDone) browserStore.remove(earlierKey);
  return favourites;
}

function parseFavourites<T extends string>(text: string | null, allowed: readonly T[]): T[] {
  const stored = readEach(parseJson(text), asText);
  return allowed.filter((item) => stored.includes(item));
}

function toggleFavourite<T>(favourites: T[], item: T, allowed: readonly T[]): T[] {
  return allowed.filter((each) => favourites.includes(each) !== (each === item));
}
