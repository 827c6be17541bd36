import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { TIME_AXIS } from "../../../charts/kline";
import type { PilotSession } from "../../../pilot/pilotSession";
import type { PilotBarHistory } from "../../../pilot/useMt4Bars";
import { exactWidth, pageSheets, useSheet } from "../../../ui";
import { RetryBars } from "../RetryBars";
import { PriceDrawing } from "./PriceDrawing";
import { isLeftBehind, reachedBars } from "./runMarks";

interface PilotPriceChartProps {
  session: PilotSession;
  history: PilotBarHistory;
}

const HEIGHT = 170;

/**
 * The newest bars that a run has reached. Keeps its place while there is next to nothing to draw yet,
 * and takes none once the run's bars are too old to be loaded.
 */
export function PilotPriceChart({ session, history }: PilotPriceChartProps) {
  const t = useTranslations("pilot.chart");
  const page = useSheet(pageSheets);
  const [width, setWidth] = useState(0);
  const { symbol, timeframe } = session;
  if (isLeftBehind(session, history.bars)) return <RetryBars history={history} />;
  const reached = reachedBars(session, history.bars);
  const title = t("title", { symbol, timeframe });
  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={page.partTitle}>
          {title}
        </Text>
        <Text style={page.smallPrint}>{t("legend")}</Text>
      </View>
      <View onLayout={(event) => setWidth(exactWidth(event))} style={styles.place}>
        {reached.length > 1 && width > 0 && (
          <PriceDrawing
            session={session}
            bars={reached}
            toUtc={history.toUtc}
            label={title}
            fullWidth={width}
            height={HEIGHT}
          />
        )}
        <View style={styles.middle}>
          <View>
            <RetryBars history={history} />
          </View>
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 8 },
  place: { height: HEIGHT + TIME_AXIS },
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "box-none",
  },
});
