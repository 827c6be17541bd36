import type { AppLink } from "../platform/appLink";

const SEARCH_GROUPS = ["symbol", "strategy", "preset", "bot", "page"] as const;
type SearchGroup = (typeof SEARCH_GROUPS)[number];

/** One thing that the search can offer. */
export interface SearchItem {
  group: SearchGroup;
  /** Unique in its group. */
  id: string;
  title: string;
  subtitle?: string;
  /** Searched, never shown. */
  keywords?: string;
  /** Shown at the row's end, not searched. */
  aside?: string;
  href: AppLink;
}

interface SearchGroupResult {
  group: SearchGroup;
  /** Best first. */
  items: SearchItem[];
}

/** Lower case, without accents, full-width letters as plain ones. */
function normalizeSearchText(text: string): string {
  return text
    .normalize("NFKD")
    .replace(/[\u0300-\u036f]/g, "")
    .toLowerCase()
    .trim();
}

/**
 * How well an item answers a query: 0 when its title begins with it, 1 when its title holds it, 2
 * when each word occurs somewhere, null when one doesn't.
 */
function scoreSearchItem(item: SearchItem, query: string): 0 | 1 | 2 | null {
  const wanted = normalizeSearchText(query);
  const title = normalizeSearchText(item.title);
  const more = [item.subtitle, item.keywords].map((text) => normalizeSearchText(text ?? ""));
  const searched = [title, ...more].join(" ");
  if (wanted === "") return 2;
  if (!wanted.split(/\s+/).every((word) => searched.includes(word))) return null;
  if (title.startsWith(wanted)) return 0;
  return title.includes(wanted) ? 1 : 2;
}

/** How many of a group are listed; of the symbols all are. */
const LISTED = 6;

export function searchSite(items: SearchItem[], query: string): SearchGroupResult[] {
  const matches = items.flatMap((item) => {
    const score = scoreSearchItem(item, query);
    return score === null ? [] : [{ item, score }];
  });
  const ranked = matches.sort((a, b) => a.score - b.score).map(({ item }) => item);
  return SEARCH_GROUPS.map((group) => ({
    group,
    items: ranked
      .filter((item) => item.group === group)
      .slice(0, group === "symbol" ? undefined : LISTED),
  })).filter((result) => result.items.length > 0);
}
