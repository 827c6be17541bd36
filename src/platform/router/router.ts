import { useMemo } from "react";
import { createStore, useStore } from "../stores/createStore";
import { addressBar } from "./addressBar";

/** Where the app is. */
export interface Place {
  /** Begins with "/", ends with none unless it is "/"; without a locale segment. */
  readonly pathname: string;
  /** Empty, or the query with its "?". */
  readonly search: string;
  /** Empty, or the fragment with its "#". */
  readonly hash: string;
}

interface NavigationOptions {
  /** Switches the app's language, whether or not the place changes. */
  locale?: string;
  /** False keeps the page's scroll position. */
  scroll?: boolean;
}

/** Reads a link, absolute or not, with or without a leading locale segment. */
export function parsePlace(href: string): Place {
  const local =
    href.replace(/^https?:\/\/[^/]*/, "").replace(/^\/(en|zh-CN)(?=[/?#]|$)/, "") || "/";
  const [, path = "", search = "", hash = ""] = /^([^?#]*)(\?[^#]*)?(#.*)?$/s.exec(local) ?? [];
  const trimmed = path.replace(/\/+$/, "");
  return {
    pathname: trimmed.startsWith("/") ? trimmed : `/${trimmed}`,
    search: search === "?" ? "" : search,
    hash,
  };
}

const hrefOf = (place: Place) => place.pathname + place.search + place.hash;

/** The place shown and those before it, the last of which back leads to. */
const history = createStore<{ place: Place; earlier: readonly Place[] }>({
  place: parsePlace(addressBar.start()),
  earlier: [],
});
let setLocale: ((locale: string) => void) | null = null;
let keepScroll = false;

function show(place: Place, earlier: readonly Place[], options: NavigationOptions = {}): void {
  keepScroll = options.scroll === false;
  history.set({ place, earlier });
}

/** The place that a link leads to, or null when it is the one already shown. */
function otherPlace(href: string): Place | null {
  const place = parsePlace(href);
  return hrefOf(place) === hrefOf(router.place) ? null : place;
}

function navigate(how: "push" | "replace", href: string, options: NavigationOptions): void {
  if (options.locale) setLocale?.(options.locale);
  const place = otherPlace(href);
  const { earlier } = history.get();
  if (!place) {
    // Whoever follows the fragment hears that its part of the page is asked for again.
    if (how === "push" && router.place.hash) history.set({ place: { ...router.place }, earlier });
    return;
  }
  addressBar[how](hrefOf(place));
  show(place, how === "push" ? [...earlier, router.place] : earlier, options);
}

export const router = {
  get place(): Place {
    return history.get().place;
  },
  push(href: string, options: NavigationOptions = {}): void {
    navigate("push", href, options);
  },
  replace(href: string, options: NavigationOptions = {}): void {
    navigate("replace", href, options);
  },
  /** Whether there was a place to go back to. */
  back(): boolean {
    const { earlier } = history.get();
    const place = earlier.at(-1);
    if (!place) return false;
    addressBar.replace(hrefOf(place));
    show(place, earlier.slice(0, -1));
    return true;
  },
};

addressBar.onMoved((href) => {
  const place = otherPlace(href);
  if (!place) return;
  const { earlier } = history.get();
  const before = earlier.at(-1);
  const wentBack = before && hrefOf(before) === hrefOf(place);
  show(place, wentBack ? earlier.slice(0, -1) : [...earlier, router.place]);
});

export function usePlace(): Place {
  return useStore(history).place;
}

/** The current query; the same object as long as its text stays the same. */
export function useSearchParams(): URLSearchParams {
  const { search } = usePlace();
  return useMemo(() => new URLSearchParams(search), [search]);
}

/** Whether the last navigation asked to keep the scroll position; asked once per page change. */
export function takeKeepScroll(): boolean {
  const kept = keepScroll;
  keepScroll = false;
  return kept;
}

/** Registers what switches the app's language; a later one replaces it. */
export function setLocaleSetter(setter: (locale: string) => void): void {
  setLocale = setter;
}
