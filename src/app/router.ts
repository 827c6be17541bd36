import { useSyncExternalStore } from "react";
import { addressBar } from "../platform/addressBar";

/** Where the app is. */
export interface Place {
  /** Begins with "/", ends with none unless it is "/"; without a locale segment. */
  readonly pathname: string;
  /** Empty, or the query with its "?". */
  readonly search: string;
  /** Empty, or the fragment with its "#". */
  readonly hash: string;
}

export interface NavigationOptions {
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

let history: readonly Place[] = [parsePlace(addressBar.start())];
let setLocale: ((locale: string) => void) | null = null;
let keepScroll = false;
const listeners = new Set<() => void>();

const current = () => history[history.length - 1] as Place;

function change(next: readonly Place[], keepsScroll: boolean): void {
  history = next;
  keepScroll = keepsScroll;
  router.refresh();
}

/** Gives the new place, or null when the link leads to the place already shown. */
function navigate(href: string, options: NavigationOptions): Place | null {
  if (options.locale) setLocale?.(options.locale);
  const place = parsePlace(href);
  return hrefOf(place) === hrefOf(current()) ? null : place;
}

export const router = {
  push(href: string, options: NavigationOptions = {}): void {
    const place = navigate(href, options);
    if (!place) return;
    addressBar.push(hrefOf(place));
    change([...history, place], options.scroll === false);
  },
  replace(href: string, options: NavigationOptions = {}): void {
    const place = navigate(href, options);
    if (!place) return;
    addressBar.replace(hrefOf(place));
    change([...history.slice(0, -1), place], options.scroll === false);
  },
  /** Whether there was a place to go back to. */
  back(): boolean {
    if (!router.canGoBack) return false;
    const earlier = history.slice(0, -1);
    addressBar.replace(hrefOf(earlier[earlier.length - 1] as Place));
    change(earlier, false);
    return true;
  },
  get canGoBack(): boolean {
    return history.length > 1;
  },
  get place(): Place {
    return current();
  },
  prefetch(): void {},
  refresh(): void {
    for (const listener of [...listeners]) listener();
  },
};

addressBar.onMoved((href) => {
  const place = parsePlace(href);
  const before = history[history.length - 2];
  const wentBack = before && hrefOf(before) === hrefOf(place);
  change(wentBack ? history.slice(0, -1) : [...history, place], false);
});

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function usePlace(): Place {
  return useSyncExternalStore(subscribe, current, current);
}

export function useRouter(): typeof router {
  return router;
}

let query = { search: "", params: new URLSearchParams() };

/** The current query; the same object as long as its text stays the same. */
export function useSearchParams(): URLSearchParams {
  const { search } = usePlace();
  if (search !== query.search) query = { search, params: new URLSearchParams(search) };
  return query.params;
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
