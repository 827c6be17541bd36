import type { TextKey } from "../messages/catalogs";
import type { PagePath } from "../platform/appLink";
import type { IconName, LucideName } from "../ui";

/** "prototype": top bar and sidebar; "shell": a plain header and footer. */
export type FrameKind = "prototype" | "shell";

interface PageInfo {
  frame: FrameKind;
  /** Null for a page that no menu leads to. */
  menu: { key: string; label: TextKey; icon: LucideName; sideIcon?: IconName } | null;
}

/**
 * What the frame knows of each page. The menus list them in this order; the sidebar only those that
 * have an icon for it. What the search calls them stands beside the search.
 */
export const PAGES: Record<PagePath, PageInfo> = {
  "/": {
    frame: "prototype",
    menu: { key: "overview", label: "homeV2.nav.overview", icon: "LayoutGrid", sideIcon: "grid" },
  },
  "/markets": {
    frame: "prototype",
    menu: { key: "markets", label: "nav.markets", icon: "TrendingUp", sideIcon: "trend" },
  },
  "/pilot": {
    frame: "prototype",
    menu: {
      key: "pilot",
      label: "homeV2.nav.pilot",
      icon: "SlidersHorizontal",
      sideIcon: "settings",
    },
  },
  "/strategies": {
    frame: "prototype",
    menu: { key: "strategies", label: "homeV2.nav.strategies", icon: "Shield", sideIcon: "shield" },
  },
  "/leaderboard": {
    frame: "prototype",
    menu: { key: "leaderboard", label: "nav.leaderboard", icon: "Trophy", sideIcon: "star" },
  },
  "/bots/new": {
    frame: "prototype",
    menu: { key: "create", label: "homeV2.nav.createBot", icon: "PlusCircle", sideIcon: "bot" },
  },
  "/bots": {
    frame: "shell",
    menu: { key: "bots", label: "homeV2.nav.myBots", icon: "Bot", sideIcon: "case" },
  },
  "/predict": {
    frame: "prototype",
    menu: { key: "predict", label: "homeV2.nav.predict", icon: "Crosshair", sideIcon: "target" },
  },
  "/account": {
    frame: "prototype",
    menu: { key: "account", label: "homeV2.nav.account", icon: "Wallet", sideIcon: "wallet" },
  },
  "/backtest": {
    frame: "prototype",
    menu: { key: "backtest", label: "homeV2.nav.backtest", icon: "LineChart", sideIcon: "chart" },
  },
  "/help": {
    frame: "prototype",
    menu: { key: "help", label: "homeV2.nav.help", icon: "HelpCircle", sideIcon: "help" },
  },
  "/positions": {
    frame: "prototype",
    menu: { key: "positions", label: "nav.positions", icon: "Layers" },
  },
  "/signin": { frame: "prototype", menu: null },
  "/terms": { frame: "shell", menu: null },
  "/risk": { frame: "shell", menu: null },
  "/privacy": { frame: "shell", menu: null },
};

const BOT_PAGE = /^\/bots\/[^/]+$/;

/** Whether a path has the top bar; what is no page has the plain header. */
export function isPrototypeRoute(pathname: string): boolean {
  const page: PageInfo | undefined = PAGES[pathname as PagePath];
  return page ? page.frame === "prototype" : BOT_PAGE.test(pathname);
}
