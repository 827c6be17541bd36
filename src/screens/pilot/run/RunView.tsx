import { useEffect, useEffectEvent, useRef } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PILOT_HISTORY_BARS } from "../../../pilot/createBarLoader";
import type { PilotSession } from "../../../pilot/pilotSession";
import { pilotView } from "../../../pilot/pilotView";
import { clampSteering, steeringChanges } from "../../../pilot/steering";
import type { PilotPlayer } from "../../../pilot/usePilotSession";
import { Card, pageSheets, usePageScroll, useSheet } from "../../../ui";
import { PriceChart } from "../chart/PriceChart";
import { BookCards } from "../review/BookCards";
import { LogCard } from "../review/LogCard";
import { ResultCard } from "../review/ResultCard";
import { RhythmPanel } from "../steering/RhythmPanel";
import { SteeringPanel } from "../steering/SteeringPanel";
import { ReplayControls } from "./ReplayControls";
import { ResultTiles } from "./ResultTiles";
import { ResumePanel } from "./ResumePanel";
import { RunStatus, RunTitle } from "./RunStatus";
import { useRunDraft } from "./useRunDraft";

interface RunViewProps {
  session: PilotSession;
  player: PilotPlayer;
}

/** A practice run: its figures and prices, what it does or waits for, and what it can be told. */
export function RunView({ session, player }: RunViewProps) {
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { history } = player;
  const { toUtc } = history;
  const { engine, symbol, status, live, steering, log, barSeconds } = session;
  const isPaused = status === "paused";
  const view = pilotView(session, toUtc);
  const { draft, setDraft, undo } = useRunDraft(session);
  const changes = steeringChanges(steering, clampSteering(engine, draft.steering));

  const cockpit = useRef<View>(null);
  const { showRest } = usePageScroll();
  const show = useEffectEvent(() => showRest(cockpit, 8));
  useEffect(() => {
    if (isPaused) show();
  }, [isPaused]);
  return (
    <View testID="pilot-dashboard" style={styles.column}>
      <ResultTiles view={view} isPaused={isPaused} />
      <View ref={cockpit}>
        <Card testID="pilot-status">
          <View style={styles.cockpit}>
            <RunTitle session={session} />
            <PriceChart session={session} history={history} />
            <Text style={page.smallPrint}>{t("chart.legend")}</Text>
            <RunStatus session={session} history={history} gap={player.gap} />
            {isPaused ? (
              <ResumePanel
                session={session}
                draft={draft}
                changes={changes}
                returnPct={view.returnPct}
                loaded={history.status}
                onResume={player.resume}
                onUndo={undo}
                onEnd={player.end}
              />
            ) : (
              <ReplayControls session={session} player={player} changeCount={changes.length} />
            )}
          </View>
        </Card>
      </View>
      <SteeringPanel
        engine={engine}
        symbol={symbol}
        draft={draft}
        applied={steering}
        price={view.price}
        onChange={setDraft}
      />
      <RhythmPanel engine={engine} draft={draft} barSeconds={barSeconds} onChange={setDraft} />
      <ResultCard points={view.equity} log={log} barSeconds={barSeconds} toUtc={toUtc} />
      <LogCard log={log} symbol={symbol} toUtc={toUtc} />
      <BookCards symbol={symbol} view={view} isReplaying={!isPaused && !live} />
      <Text style={page.smallPrint}>{t("historyWindow", { count: PILOT_HISTORY_BARS })}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 16 }, cockpit: { gap: 10 } });
