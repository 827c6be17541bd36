import { View } from "react-native";
import { useStrategyBacktest } from "../../backtest/useStrategyBacktest";
import { useDataValue } from "../../data/useData";
import { LIVE_SOURCE } from "../../market/marketState";
import { useSymbolRegime } from "../../market/regime/useSymbolRegime";
import { InTurn, pageSheets, useSheet } from "../../ui";
import { HomeBoard } from "./HomeBoard";
import { InsightCard } from "./InsightCard";
import { OverviewBots } from "./OverviewBots";
import { OverviewEngines } from "./OverviewEngines";
import { OverviewLinks } from "./OverviewLinks";
import { OverviewMarketStatus } from "./OverviewMarketStatus";
import { OverviewTopPresets } from "./OverviewTopPresets";
import { QuickMarkets } from "./QuickMarkets";

/** The market whose regime the page goes by. */
const HOME_SYMBOL = "XAUUSD";

/** The start page: what did best, what the market does, and how the user's bots do. */
export function OverviewScreen() {
  const page = useSheet(pageSheets);
  const isBrokers = useDataValue((data) => data.marketState.source === LIVE_SOURCE);
  const regime = useSymbolRegime(HOME_SYMBOL, isBrokers);
  const backtest = useStrategyBacktest();
  return (
    <View style={page.content}>
      <InTurn atOnce={2}>
        <HomeBoard symbol={HOME_SYMBOL} regime={regime} />
        <OverviewLinks />
        <OverviewEngines fit={regime.entry?.fit ?? null} backtest={backtest} />
        <OverviewTopPresets backtest={backtest} />
        <OverviewMarketStatus />
        <OverviewBots />
        <InsightCard symbol={HOME_SYMBOL} regime={regime} />
        <QuickMarkets />
      </InTurn>
    </View>
  );
}
