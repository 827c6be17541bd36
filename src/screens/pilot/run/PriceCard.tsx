import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { PriceBar } from "../../../market/candle";
import type { PilotSession } from "../../../pilot/pilotSession";
import type { PilotReadout } from "../../../pilot/pilotView";
import { Card, pageSheets, useSheet } from "../../../ui";
import { PriceChart } from "./PriceChart";

interface PriceCardProps {
  session: PilotSession;
  bars: readonly PriceBar[];
  view: PilotReadout;
}

const SHOWN_BARS = 160;

/** The bars that a run has reached, with what the engine holds and plans. */
export function PriceCard({ session, bars, view }: PriceCardProps) {
  const t = useTranslations("pilot.chart");
  const page = useSheet(pageSheets);
  const { symbol, timeframe, state } = session;
  const reached = bars.filter(({ time }) => time <= (state.lastBarTime ?? 0)).slice(-SHOWN_BARS);
  const title = t("title", { symbol, timeframe });
  return (
    <Card>
      <Text style={page.partTitle}>{title}</Text>
      <PriceChart session={session} bars={reached} view={view} label={title} />
      <Text style={page.smallPrint}>{t("legend")}</Text>
    </Card>
  );
}
