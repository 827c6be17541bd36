import { StyleSheet, View } from "react-native";
import { CustomBacktest } from "../../backtest/custom/CustomBacktest";
import type { StrategyBacktestState } from "../../backtest/useStrategyBacktest";
import type { EngineId } from "../../bots/catalog";
import { InTurn } from "../../ui";
import { HowItWorks } from "./HowItWorks";
import { PresetParams } from "./PresetParams";
import { PresetResults } from "./PresetResults";
import { StrategyEquity } from "./StrategyEquity";
import { StrategyMarkets } from "./StrategyMarkets";

interface StrategyFrameProps {
  engine: EngineId;
  backtest: StrategyBacktestState;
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
