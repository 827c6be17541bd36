import { StyleSheet, View } from "react-native";
import { CustomBacktest } from "../../backtest/custom/CustomBacktest";
import type { StrategyBacktest } from "../../backtest/strategyBacktest";
import type { EngineId } from "../../engine/catalog";
import type { Answer } from "../../platform/requests/askAgain";
import { InTurn } from "../../ui";
import { HowItWorks } from "./HowItWorks";
import { PresetParams } from "./PresetParams";
import { PresetResults } from "./PresetResults";
import { StrategyEquity } from "./StrategyEquity";
import { StrategyMarkets } from "./StrategyMarkets";

interface StrategyFrameProps {
  engine: EngineId;
  backtest: Answer<StrategyBacktest>;
}

/** Everything that the page says of one engine. */
export function StrategyFrame({ engine, backtest }: StrategyFrameProps) {
  return (
    <View testID={`strategy-frame-${engine}`} style={styles.column}>
      <InTurn>
        <HowItWorks engine={engine} />
        <PresetParams engine={engine} />
        <PresetResults engine={engine} backtest={backtest} />
        <StrategyMarkets engine={engine} backtest={backtest} />
        <StrategyEquity engine={engine} backtest={backtest} />
        <CustomBacktest engine={engine} page="strategies" />
      </InTurn>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 16 } });
