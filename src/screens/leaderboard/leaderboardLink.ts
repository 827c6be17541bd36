import {
  type BtBoardQuery,
  canonicalHref,
  type LeaderboardQuery,
  parseBtBoardQuery,
  parseFitSymbol,
  parseLeaderboardQuery,
} from "../../backtest/boards/leaderboardQuery";
import { PREFILL_CAPITAL_KEY } from "../../bots/createBotLink";
import type { CanonicalSymbol } from "../../market/symbols";
import type { LinkedPage } from "../../platform/router/useLinkedQuery";

/** Everything that the page's link says. */
export interface LeaderboardView extends LeaderboardQuery, BtBoardQuery {
  fitSymbol: CanonicalSymbol;
  /** For the form that creates a bot, as the link has it. */
  capital: string | null;
}

export const LEADERBOARD_LINK: LinkedPage<LeaderboardView> = {
  read: (query) => ({
    ...parseLeaderboardQuery(query),
    ...parseBtBoardQuery(query),
    fitSymbol: parseFitSymbol(query),
    capital: query.get(PREFILL_CAPITAL_KEY),
  }),
  write: (view) => canonicalHref(view, view.capital, view, view.fitSymbol),
  fragment: "#lb=",
};
