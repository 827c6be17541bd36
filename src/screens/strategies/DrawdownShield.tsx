import { View } from "react-native";
import { isHighDrawdownPct } from "../../backtest/highDrawdown";
import { Lucide, useTokens } from "../../ui";

interface DrawdownShieldProps {
  drawdownPct: number | null | undefined;
  label: string;
  testID: string;
}

/** Warns beside a drawdown that is high. */
export function DrawdownShield({ drawdownPct, label, testID }: DrawdownShieldProps) {
  const { loss } = useTokens();
  if (!isHighDrawdownPct(drawdownPct)) return null;
  return (
    <View testID={testID} accessible accessibilityRole="image" accessibilityLabel={label}>
      <Lucide name="ShieldAlert" width={14} color={loss} />
    </View>
  );
}
