import { useEffect, useState } from "react";
import { searchOf } from "./linkQuery";
import { type Place, router, usePlace } from "./router";

/** How a page's link says what the page shows. */
export interface LinkedPage<View> {
  /** The view that a query asks for, whatever stands in it; `before` is the one shown until then. */
  read(query: URLSearchParams, before?: View): View;
  /** The page's link for a view. */
  write(view: View): string;
  /** A link that says a view in other words stays as it came. */
  asItCame?: boolean;
  /** Begins the fragment that holds the query after changes that leave the page where it is. */
  fragment?: `#${string}`;
}

/** What the page's link asks for, and a way to change some of it. `page` never changes. */
export function useLinkedQuery<View extends object>(page: LinkedPage<View>) {
  const query = queryIn(usePlace(), page.fragment);
  const [shown, setShown] = useState(() => ({ query, view: page.read(asParams(query)) }));
  if (shown.query !== query) setShown({ query, view: page.read(asParams(query), shown.view) });
  const { view } = shown;

  useEffect(() => {
    const link = page.write(view);
    if (!page.asItCame && searchOf(link) !== `${asParams(query)}`) {
      router.replace(link, { scroll: false });
    }
  }, [page, query, view]);

  /** The page stays where it is scrolled to, unless the change asks to show it from its top. */
  const show = (change: Partial<View>, { scroll = false } = {}) => {
    const link = page.write({ ...view, ...change });
    const { fragment } = page;
    const inPlace = fragment && !scroll;
    router.replace(inPlace ? inFragment(router.place, link, fragment) : link, { scroll });
  };
  return { view, show };
}

const asParams = (query: string) => new URLSearchParams(query);

/** The query in a place's fragment, if there is a sound one, else the place's own. */
export function queryIn({ search, hash }: Place, fragment?: string): string {
  if (fragment && hash.startsWith(fragment)) {
    try {
      return decodeURIComponent(hash.slice(fragment.length));
    } catch {
      // Broken off or written by hand.
    }
  }
  return search.slice(1);
}

/** The place with a link's query in its fragment. */
export function inFragment({ pathname, search }: Place, link: string, fragment: string): string {
  return pathname + search + fragment + encodeURIComponent(searchOf(link));
}
