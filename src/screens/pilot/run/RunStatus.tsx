import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { defaultDecimals } from "../../../market/symbols";
import { checkpointOf } from "../../../pilot/pilotLog";
import type { PilotSession } from "../../../pilot/pilotSession";
import type { PilotBarHistory } from "../../../pilot/useMt4Bars";
import { pageSheets, Tag, useLocalTime, useSheet, useTokens } from "../../../ui";
import { RetryBars } from "../RetryBars";
import { barsAhead } from "./barsAhead";

/** Which run it is, and whether it goes on. */
export function RunTitle({ session }: { session: PilotSession }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { gain, brandPrimary } = useTokens();
  const { engine, symbol, timeframe, status, live } = session;
  const state = status === "paused" ? "paused" : live ? "following" : "replaying";
  return (
    <View style={styles.title}>
      <Text accessibilityRole="header" style={page.partTitle}>
        {`${t(`strategy.${engine}.name`)} · ${symbol} · ${timeframe}`}
      </Text>
      <Tag tone={state === "paused" ? brandPrimary : gain}>{t(`pilot.chip.${state}`)}</Tag>
    </View>
  );
}

interface RunStatusProps {
  session: PilotSession;
  history: PilotBarHistory;
  /** Bars are missing between the run's last and the oldest loaded. */
  gap: boolean;
}

/** What a run is doing, or why it stopped. */
export function RunStatus({ session, history, gap }: RunStatusProps) {
  const t = useTranslations("pilot.state");
  const page = useSheet(pageSheets);
  const { textPrimary } = useTokens();
  const localTime = useLocalTime();
  const { time, price } = checkpointOf(session);
  const at = t("at", {
    time: localTime(history.toUtc(time)),
    price: price.toFixed(defaultDecimals(session.symbol)),
  });
  return (
    <View>
      <Text accessibilityLiveRegion="polite" style={[page.paragraph, { color: textPrimary }]}>
        {useStateText(session, history)}
      </Text>
      <Text style={page.smallPrint}>{gap ? `${at} · ${t("gap")}` : at}</Text>
      <RetryBars history={history} />
    </View>
  );
}

/** One sentence on where a run stands. */
function useStateText(session: PilotSession, { status, bars }: PilotBarHistory): string {
  const t = useTranslations("pilot");
  const { reason, rhythm, guards, timeframe } = session;
  if (session.status === "paused" && reason) {
    return t(`reason.${reason}`, {
      bars: rhythm.everyBars,
      pct: rhythm.movePct,
      dd: rhythm.drawdownPct,
      gain: rhythm.gainPct,
      loss: guards.stopLossPct,
      target: guards.takeProfitPct,
    });
  }
  const count = barsAhead(session, bars);
  if (count > 0) return t("state.replaying", { count });
  if (status === "loading") return t("history.loading");
  if (status === "unavailable") return t("history.lost");
  return t("state.following", { timeframe });
}

const styles = StyleSheet.create({
  title: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    justifyContent: "space-between",
    gap: 8,
  },
});
