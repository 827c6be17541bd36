import type { TextKey } from "../messages/catalogs";
import type { LucideName } from "../ui";

/** A place that the app's menus lead to. */
export interface NavEntry<Key extends string = string> {
  key: Key;
  href: string;
  label: TextKey;
}

type TabKey = "overview" | "strategies" | "create" | "bots";
type MoreKey =
  "markets" | "pilot" | "leaderboard" | "predict" | "account" | "backtest" | "help" | "positions";
export type NavKey = TabKey | MoreKey;

export const MOBILE_TABS: readonly NavEntry<TabKey>[] = [
  { key: "overview", href: "/", label: "homeV2.nav.overview" },
  { key: "strategies", href: "/strategies", label: "homeV2.nav.strategies" },
  { key: "create", href: "/bots/new", label: "homeV2.nav.createBot" },
  { key: "bots", href: "/bots", label: "homeV2.nav.myBots" },
];

export const MOBILE_MORE: readonly NavEntry<MoreKey>[] = [
  { key: "markets", href: "/markets", label: "nav.markets" },
  { key: "pilot", href: "/pilot", label: "homeV2.nav.pilot" },
  { key: "leaderboard", href: "/leaderboard", label: "nav.leaderboard" },
  { key: "predict", href: "/predict", label: "homeV2.nav.predict" },
  { key: "account", href: "/account", label: "homeV2.nav.account" },
  { key: "backtest", href: "/backtest", label: "homeV2.nav.backtest" },
  { key: "help", href: "/help", label: "homeV2.nav.help" },
  { key: "positions", href: "/positions", label: "nav.positions" },
];

export const NAV_ICONS: Record<NavKey, LucideName> = {
  overview: "LayoutGrid",
  strategies: "Shield",
  create: "PlusCircle",
  bots: "Bot",
  markets: "TrendingUp",
  pilot: "SlidersHorizontal",
  leaderboard: "Trophy",
  predict: "Crosshair",
  account: "Wallet",
  backtest: "LineChart",
  help: "HelpCircle",
  positions: "Layers",
};

/** The menu entry that a path belongs to; tabs, More sheet and sidebar all light this one. */
export function activeMobileNavKey(pathname: string): NavKey | null {
  const path = pathname.replace(/\/+$/, "") || "/";
  if (path === "/") return "overview";
  if (path === "/bots/new") return "create";
  const entry = [...MOBILE_TABS, ...MOBILE_MORE].find(
    ({ key, href }) => key !== "overview" && key !== "create" && isWithin(path, href),
  );
  return entry?.key ?? null;
}

export function isMoreKey(key: NavKey | null): boolean {
  return MOBILE_MORE.some((entry) => entry.key === key);
}

function isWithin(path: string, href: string): boolean {
  return path === href || path.startsWith(`${href}/`);
}
