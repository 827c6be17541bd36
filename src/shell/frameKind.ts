/** "prototype": top bar and sidebar; "shell": a plain header and footer. */
export type FrameKind = "prototype" | "shell";

const PROTOTYPE_ROUTES = new Set([
  "/",
  "/pilot",
  "/strategies",
  "/leaderboard",
  "/predict",
  "/markets",
  "/account",
  "/signin",
  "/positions",
  "/backtest",
  "/help",
  "/bots/new",
]);

const BOT_PAGE = /^\/bots\/[^/]+$/;

export function isPrototypeRoute(pathname: string): boolean {
  return PROTOTYPE_ROUTES.has(pathname) || BOT_PAGE.test(pathname);
}
