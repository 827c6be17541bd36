import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { defaultDecimals } from "../../../market/symbols";
import { checkpointOf } from "../../../pilot/pilotLog";
import type { PilotSession } from "../../../pilot/pilotSession";
import type { PilotBarHistory } from "../../../pilot/useMt4Bars";
import { pageSheets, Tag, useLocalTime, useSheet, useTokens } from "../../../ui";
import { barsAhead } from "./barsAhead";
import { EndButton } from "./EndButton";

interface RunStatusProps {
  session: PilotSession;
  history: PilotBarHistory;
  /** Bars are missing between the run's last and the oldest loaded. */
  gap: boolean;
  onEnd(): void;
}

/** What a run is doing, or why it stopped. */
export function RunStatus({ session, history, gap, onEnd }: RunStatusProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { gain, brandPrimary } = useTokens();
  const localTime = useLocalTime();
  const { engine, symbol, timeframe, status, live, state } = session;
  const isPaused = status === "paused";
  const { time, price } = checkpointOf(session);
  const at = t("pilot.state.at", {
    time: localTime(history.toUtc(time)),
    price: price.toFixed(defaultDecimals(symbol)),
  });
  return (
    <>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={page.boxTitle}>
          {`${t(`strategy.${engine}.name`)} · ${symbol} · ${timeframe}`}
        </Text>
        <Tag tone={isPaused ? brandPrimary : gain}>
          {t(`pilot.chip.${isPaused ? "paused" : live ? "following" : "replaying"}`)}
        </Tag>
      </View>
      <View>
        <Text accessibilityLiveRegion="polite" style={page.paragraph}>
          {useStateText(session, history)}
        </Text>
        {state.lastBarTime !== null && (
          <Text style={page.smallPrint}>{gap ? `${at} · ${t("pilot.state.gap")}` : at}</Text>
        )}
      </View>
      <EndButton onEnd={onEnd} />
    </>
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
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
});
