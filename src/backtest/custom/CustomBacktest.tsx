import { type Ref, useState } from "react";
import { View } from "react-native";
import type { EngineId, Tier } from "../../bots/catalog";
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
  if (!isOn) return null;
  return (
    <View ref={panelRef} testID={`custom-bt-${engine}`}>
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
