import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { PriceBar } from "../../../market/bars/candle";
import { defaultDecimals } from "../../../market/symbols";
import { checkpointOf } from "../../../pilot/pilotLog";
import type { PilotSession } from "../../../pilot/pilotSession";
import type { PilotBarHistory } from "../../../pilot/useMt4Bars";
import { pageSheets, Tag, useLocalTime, useSheet, useTokens } from "../../../ui";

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
      <View style={styles.chips}>
        <Tag tone={state === "paused" ? brandPrimary : gain}>{t(`pilot.chip.${state}`)}</Tag>
        <Tag>{t("pilot.chip.simulated")}</Tag>
      </View>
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
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { textPrimary } = useTokens();
  const localTime = useLocalTime();
  const { symbol, timeframe, status, reason, live, rhythm, guards } = session;
  const ahead = live || status === "paused" ? 0 : barsAhead(session, history.bars);
  const { time, price } = checkpointOf(session);
  const at = t("state.at", {
    time: localTime(history.toUtc(time)),
    price: price.toFixed(defaultDecimals(symbol)),
  });

  const state = () => {
    if (reason) {
      return t(`reason.${reason}`, {
        bars: rhythm.everyBars,
        pct: rhythm.movePct,
        dd: rhythm.drawdownPct,
        gain: rhythm.gainPct,
        loss: guards.stopLossPct,
        target: guards.takeProfitPct,
      });
    }
    if (ahead > 0) return t("state.replaying", { count: ahead });
    if (history.status === "loading") return t("history.loading");
    if (history.status === "unavailable") return t("history.lost");
    return t("state.following", { timeframe });
  };
  return (
    <View>
      <Text
        // Nobody wants to hear every bar.
        accessibilityLiveRegion={ahead > 0 ? "none" : "polite"}
        style={[page.paragraph, { color: textPrimary }]}
      >
        {state()}
      </Text>
      <Text style={page.smallPrint}>{gap ? `${at} · ${t("state.gap")}` : at}</Text>
    </View>
  );
}

/** How many loaded bars a run has yet to take. */
function barsAhead({ state }: PilotSession, bars: readonly PriceBar[]): number {
  const last = state.lastBarTime ?? 0;
  return bars.filter(({ time }) => time > last).length;
}

const styles = StyleSheet.create({
  // Below the title: beside it, some states would fit and others not.
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  title: { gap: 6 },
});
