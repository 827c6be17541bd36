import type { ReactElement } from "react";
import type { Place } from "../platform/router";
import { AccountScreen } from "../screens/account/AccountScreen";
import { BacktestScreen } from "../screens/backtest/BacktestScreen";
import { BotScreen } from "../screens/bot/BotScreen";
import { BotsScreen } from "../screens/bots/BotsScreen";
import { CreateScreen } from "../screens/create/CreateScreen";
import { OverviewScreen } from "../screens/home/OverviewScreen";
import { LeaderboardScreen } from "../screens/leaderboard/LeaderboardScreen";
import { LegalPage } from "../screens/legal/LegalPage";
import { MarketsScreen } from "../screens/markets/MarketsScreen";
import { PilotScreen } from "../screens/pilot/PilotScreen";
import { PositionsScreen } from "../screens/positions/PositionsScreen";
import { SignInScreen } from "../screens/signin/SignInScreen";
import { StrategiesScreen } from "../screens/strategies/StrategiesScreen";
import { Placeholder } from "./Placeholder";

const SCREENS: Record<string, () => ReactElement> = {
  "/": () => <OverviewScreen />,
  "/account": () => <AccountScreen />,
  "/backtest": () => <BacktestScreen />,
  "/bots": () => <BotsScreen />,
  "/bots/new": () => <CreateScreen />,
  "/leaderboard": () => <LeaderboardScreen />,
  "/markets": () => <MarketsScreen />,
  "/pilot": () => <PilotScreen />,
  "/positions": () => <PositionsScreen />,
  "/risk": () => <LegalPage namespace="legal.risk" />,
  "/signin": () => <SignInScreen />,
  "/strategies": () => <StrategiesScreen />,
  "/terms": () => <LegalPage namespace="legal.terms" />,
};

/** The screen of a place; only its path decides. */
export function screenFor({ pathname }: Place): ReactElement {
  const screen = SCREENS[pathname];
  if (screen) return screen();
  const botSegment = /^\/bots\/([^/]+)$/.exec(pathname)?.[1];
  if (botSegment) {
    const id = decoded(botSegment);
    return <BotScreen key={id} id={id} />;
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
