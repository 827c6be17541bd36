import type { ReactElement } from "react";
import type { PagePath } from "../platform/appLink";
import type { Place } from "../platform/router/router";
import { OverviewScreen } from "../screens/home/OverviewScreen";
import { later } from "./later";
import { Placeholder } from "./Placeholder";

const account = later(() => import("../screens/account/AccountScreen"));
const backtest = later(() => import("../screens/backtest/BacktestScreen"));
const bot = later(() => import("../screens/bot/BotScreen"));
const bots = later(() => import("../screens/bots/BotsScreen"));
const create = later(() => import("../screens/create/CreateScreen"));
const help = later(() => import("../screens/help/HelpScreen"));
const leaderboard = later(() => import("../screens/leaderboard/LeaderboardScreen"));
const legal = later(() => import("../screens/legal/LegalPage"));
const markets = later(() => import("../screens/markets/MarketsScreen"));
const pilot = later(() => import("../screens/pilot/PilotScreen"));
const positions = later(() => import("../screens/positions/PositionsScreen"));
const predict = later(() => import("../screens/predict/PredictScreen"));
const signIn = later(() => import("../screens/signin/SignInScreen"));
const strategies = later(() => import("../screens/strategies/StrategiesScreen"));

const SCREENS: { [pathname: string]: () => ReactElement } = {
  "/": () => <OverviewScreen />,
  "/account": () => account(({ AccountScreen }) => <AccountScreen />),
  "/backtest": () => backtest(({ BacktestScreen }) => <BacktestScreen />),
  "/bots": () => bots(({ BotsScreen }) => <BotsScreen />),
  "/bots/new": () => create(({ CreateScreen }) => <CreateScreen />),
  "/help": () => help(({ HelpScreen }) => <HelpScreen />),
  "/leaderboard": () => leaderboard(({ LeaderboardScreen }) => <LeaderboardScreen />),
  "/markets": () => markets(({ MarketsScreen }) => <MarketsScreen />),
  "/pilot": () => pilot(({ PilotScreen }) => <PilotScreen />),
  "/positions": () => positions(({ PositionsScreen }) => <PositionsScreen />),
  "/predict": () => predict(({ PredictScreen }) => <PredictScreen />),
  "/privacy": () => <Placeholder path="/privacy" />,
  "/risk": () => legal(({ LegalPage }) => <LegalPage namespace="legal.risk" />),
  "/signin": () => signIn(({ SignInScreen }) => <SignInScreen />),
  "/strategies": () => strategies(({ StrategiesScreen }) => <StrategiesScreen />),
  "/terms": () => legal(({ LegalPage }) => <LegalPage namespace="legal.terms" />),
} satisfies Record<PagePath, () => ReactElement>;

/** The screen of a place; only its path decides. */
export function screenFor({ pathname }: Place): ReactElement {
  const screen = SCREENS[pathname];
  if (screen) return screen();
  const botSegment = /^\/bots\/([^/]+)$/.exec(pathname)?.[1];
  if (botSegment) {
    const id = decoded(botSegment);
    return bot(({ BotScreen }) => <BotScreen key={id} id={id} />);
  }
  return <Placeholder path={pathname} />;
}

/** A segment that isn't valid percent-encoding counts as it stands. */
function decoded(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    return segment;
  }
}
