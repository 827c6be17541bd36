import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { TIME_AXIS } from "../../../charts/kline";
import type { PriceBar } from "../../../market/candle";
import type { PilotSession } from "../../../pilot/pilotSession";
import { exactWidth } from "../../../ui";
import { PriceDrawing } from "./PriceDrawing";
import { reachedBars } from "./runMarks";

interface PriceChartProps {
  session: PilotSession;
  /** All that are loaded. */
  bars: readonly PriceBar[];
}

const HEIGHT = 200;

/** The newest bars that a run has reached. Keeps its place while there is next to nothing to draw. */
export function PriceChart({ session, bars }: PriceChartProps) {
  const t = useTranslations("pilot.chart");
  const [width, setWidth] = useState(0);
  const { symbol, timeframe } = session;
  const reached = reachedBars(session, bars);
  return (
    <View onLayout={(event) => setWidth(exactWidth(event))} style={styles.place}>
      {reached.length > 1 && width > 0 && (
        <PriceDrawing
          session={session}
          bars={reached}
          label={t("title", { symbol, timeframe })}
          fullWidth={width}
          height={HEIGHT}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ place: { height: HEIGHT + TIME_AXIS } });
