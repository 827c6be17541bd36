import type { PagePath } from "../platform/appLink";
import { PAGES } from "./pages";

const TABS: PagePath[] = ["/", "/strategies", "/bots/new", "/bots"];

/** The places that the app's menus lead to. */
export const NAV_ENTRIES = (Object.keys(PAGES) as PagePath[]).flatMap((href) => {
  const { menu } = PAGES[href];
  return menu ? [{ href, ...menu }] : [];
});
export const MOBILE_TABS = NAV_ENTRIES.filter(({ href }) => TABS.includes(href));
export const MOBILE_MORE = NAV_ENTRIES.filter(({ href }) => !TABS.includes(href));

/** The menu entry that a path belongs to; tabs, More sheet and sidebar all light this one. */
export function activeMobileNavKey(pathname: string): string | null {
  const path = pathname.replace(/\/+$/, "") || "/";
  const own = NAV_ENTRIES.find(({ href }) => href === path);
  const above = NAV_ENTRIES.find(({ href }) => href !== "/bots/new" && path.startsWith(`${href}/`));
  return (own ?? above)?.key ?? null;
}

export function isMoreKey(wanted: string | null): boolean {
  return MOBILE_MORE.some(({ key }) => key === wanted);
}
