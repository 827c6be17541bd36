import type { TextKey } from "../messages/catalogs";
import type { PagePath } from "../platform/appLink";
import type { LucideName } from "../ui";

interface MenuPlace {
  href: PagePath;
  label: TextKey;
  icon: LucideName;
}

/** The places that the app's menus lead to. */
export const PLACES = {
  overview: { href: "/", label: "homeV2.nav.overview", icon: "LayoutGrid" },
  strategies: { href: "/strategies", label: "homeV2.nav.strategies", icon: "Shield" },
  create: { href: "/bots/new", label: "homeV2.nav.createBot", icon: "PlusCircle" },
  bots: { href: "/bots", label: "homeV2.nav.myBots", icon: "Bot" },
  markets: { href: "/markets", label: "nav.markets", icon: "TrendingUp" },
  pilot: { href: "/pilot", label: "homeV2.nav.pilot", icon: "SlidersHorizontal" },
  leaderboard: { href: "/leaderboard", label: "nav.leaderboard", icon: "Trophy" },
  predict: { href: "/predict", label: "homeV2.nav.predict", icon: "Crosshair" },
  account: { href: "/account", label: "homeV2.nav.account", icon: "Wallet" },
  backtest: { href: "/backtest", label: "homeV2.nav.backtest", icon: "LineChart" },
  help: { href: "/help", label: "homeV2.nav.help", icon: "HelpCircle" },
  positions: { href: "/positions", label: "nav.positions", icon: "Layers" },
} as const satisfies Record<string, MenuPlace>;

export type NavKey = keyof typeof PLACES;

export const MOBILE_TABS: readonly NavKey[] = ["overview", "strategies", "create", "bots"];
export const MOBILE_MORE: readonly NavKey[] = [
  "markets",
  "pilot",
  "leaderboard",
  "predict",
  "account",
  "backtest",
  "help",
  "positions",
];

/** The menu entry that a path belongs to; tabs, More sheet and sidebar all light this one. */
export function activeMobileNavKey(pathname: string): NavKey | null {
  const path = pathname.replace(/\/+$/, "") || "/";
  const keys = [...MOBILE_TABS, ...MOBILE_MORE];
  const own = keys.find((key) => PLACES[key].href === path);
  const isAbove = (key: NavKey) => key !== "create" && path.startsWith(`${PLACES[key].href}/`);
  return own ?? keys.find(isAbove) ?? null;
}

export function isMoreKey(key: NavKey | null): boolean {
  return key !== null && MOBILE_MORE.includes(key);
}
