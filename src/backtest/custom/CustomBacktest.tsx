import { type Ref, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { EngineId, Tier } from "../../engine/catalog";
import { CustomPanel } from "./CustomPanel";
import type { CustomSetup } from "./customForm";
import { useCustomBacktestsEnabled } from "./useCustomBacktestsEnabled";

interface CustomBacktestProps {
  engine: EngineId;
  /** The page that it stands on. */
  page: "strategies" | "backtest";
  /** What the panel starts from. */
  initial?: Partial<Omit<CustomSetup, "timeframe">> & { tier?: Tier };
  panelRef?: Ref<View>;
}

/** Runs an engine with the user's own settings; nothing while the site doesn't offer that. */
export function CustomBacktest({ engine, page, initial = {}, panelRef }: CustomBacktestProps) {
  const { tier = "balanced", ...given } = initial;
  const isOn = useCustomBacktestsEnabled(page);
  const [setup, setSetup] = useState<CustomSetup>({
    symbol: "XAUUSD",
    source: "dukascopy",
    timeframe: "H1",
    days: 365,
    ...given,
  });
  // Until the site has answered, the panel is there but unseen, so that nothing moves when it comes.
  const isAwaited = isOn === undefined;
  if (!isOn && !isAwaited) return null;
  return (
    <View
      ref={panelRef}
      testID={`custom-bt-${engine}`}
      aria-hidden={isAwaited}
      style={isAwaited && styles.unseen}
    >
      <CustomPanel
        // Settings and run belong to their engine.
        key={engine}
        page={page}
        engine={engine}
        tier={tier}
        setup={setup}
        setSetup={setSetup}
      />
    </View>
  );
}

const styles = StyleSheet.create({ unseen: { opacity: 0, pointerEvents: "none" } });
