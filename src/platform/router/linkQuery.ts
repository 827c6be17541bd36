import type { AppLink, PagePath } from "../appLink";

/** A link with keys of its query set, or added at its end. A key without a value stays as it was. */
export function withQuery(
  link: AppLink,
  values: Record<string, string | null | undefined>,
): AppLink {
  const query = new URLSearchParams(searchOf(link));
  for (const [key, value] of Object.entries(values)) {
    if (value) query.set(key, value);
  }
  const [path] = link.split("?", 1) as [PagePath];
  return query.size > 0 ? `${path}?${query}` : path;
}

/** A link's query, without its "?". */
export function searchOf(link: string): string {
  const start = link.indexOf("?");
  return start < 0 ? "" : link.slice(start + 1);
}

/** The allowed value that a link's text names in whatever case, or null. */
export function inAnyCase<const T extends string>(
  text: string | null,
  allowed: readonly T[],
): T | null {
  return allowed.find((value) => value.toLowerCase() === text?.toLowerCase()) ?? null;
}
