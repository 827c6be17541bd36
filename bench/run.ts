import { measureBundles } from "./bundles";
import { measureEngine } from "./engine";
import { measureFirstScreen } from "./firstScreen";
import { measureIdle } from "./idle";
import { measureKline } from "./kline";
import { measureLeaderboard } from "./leaderboard";
import { measureNewPrice } from "./newPrice";
import { moveClock, TO_OPEN_MARKET_MS } from "./openMarket";
import { measurePilot } from "./pilot";
import { measurePilotScreen } from "./pilotScreen";
import { measurePressedTab } from "./pressedTab";

moveClock(TO_OPEN_MARKET_MS);

async function run(): Promise<void> {
  await measureEngine();
  await measurePilot();
  await measureNewPrice();
  measureBundles();
  await measureFirstScreen();
  await measurePressedTab();
  await measureIdle();
  await measureKline();
  await measurePilotScreen();
  await measureLeaderboard();
}

void run();
