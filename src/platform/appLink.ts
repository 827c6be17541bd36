/** The paths that have a page. */
export type PagePath =
  | "/"
  | "/account"
  | "/backtest"
  | "/bots"
  | "/bots/new"
  | "/help"
  | "/leaderboard"
  | "/markets"
  | "/pilot"
  | "/positions"
  | "/predict"
  | "/privacy"
  | "/risk"
  | "/signin"
  | "/strategies"
  | "/terms";

/** A link to one of them, or to a bot. One that leads nowhere doesn't compile. */
export type AppLink = PagePath | `${PagePath}${"?" | "#"}${string}` | `/bots/${string}`;
