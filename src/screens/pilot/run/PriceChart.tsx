import { StyleSheet, View } from "react-native";
import { Candles, candleScale } from "../../../charts/kline";
import { Picture, STEADY_LINE } from "../../../charts/Picture";
import { SafePath } from "../../../charts/SafePath";
import type { PriceBar } from "../../../market/candle";
import type { PilotSession } from "../../../pilot/pilotSession";
import type { PilotReadout } from "../../../pilot/pilotView";
import { useTokens } from "../../../ui";

interface PriceChartProps {
  session: PilotSession;
  bars: readonly PriceBar[];
  view: PilotReadout;
  label: string;
}

const WIDTH = 720;
const HEIGHT = 240;

export function PriceChart({ bars, view, label }: PriceChartProps) {
  const { brandPrimary } = useTokens();
  if (bars.length < 2) return <View style={styles.place} />;
  const scale = candleScale(bars, [], { width: WIDTH, height: HEIGHT });
  const levels = (view.levels ?? []).filter((price) => price > scale.low && price < scale.high);
  return (
    <Picture width={WIDTH} height={HEIGHT} label={label} testID="pilot-price-chart">
      <SafePath
        {...STEADY_LINE}
        d={levels.map((price) => `M0 ${scale.yOf(price).toFixed(1)}H${WIDTH}`).join("")}
        stroke={brandPrimary}
        strokeOpacity={0.2}
        strokeDasharray={[2, 4]}
      />
      <Candles bars={bars} scale={scale} />
    </Picture>
  );
}

const styles = StyleSheet.create({ place: { height: HEIGHT } });
