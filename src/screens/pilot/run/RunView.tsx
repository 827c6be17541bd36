import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PILOT_HISTORY_BARS } from "../../../pilot/createBarLoader";
import type { PilotSession } from "../../../pilot/pilotSession";
import { pilotView } from "../../../pilot/pilotView";
import { clampSteering, steeringChanges } from "../../../pilot/steering";
import type { PilotPlayer } from "../../../pilot/usePilotSession";
import { Card, pageSheets, useSheet } from "../../../ui";
import { BookCards } from "../review/BookCards";
import { LogCard } from "../review/LogCard";
import { ResultCard } from "../review/ResultCard";
import { RhythmPanel } from "../steering/RhythmPanel";
import { SteeringPanel } from "../steering/SteeringPanel";
import { PriceCard } from "./PriceCard";
import { ReplayControls } from "./ReplayControls";
import { ResultTiles } from "./ResultTiles";
import { ResumePanel } from "./ResumePanel";
import { RunStatus } from "./RunStatus";
import { useRunDraft } from "./useRunDraft";

interface RunViewProps {
  session: PilotSession;
  player: PilotPlayer;
}

/** A practice run: its figures and prices, what it does or waits for, and what it can be told. */
export function RunView({ session, player }: RunViewProps) {
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { history, gap } = player;
  const { bars, toUtc } = history;
  const { engine, symbol, status, steering, log, barSeconds } = session;
  const isPaused = status === "paused";
  const view = pilotView(session, toUtc);
  const { draft, setDraft, undo } = useRunDraft(session);
  const changes = steeringChanges(steering, clampSteering(engine, draft.steering));
  return (
    <View testID="pilot-dashboard" style={styles.column}>
      <ResultTiles view={view} isPaused={isPaused} />
      <PriceCard session={session} bars={bars} view={view} />
      <Card testID="pilot-status">
        <RunStatus session={session} history={history} gap={gap} onEnd={player.end} />
        {isPaused ? (
          <ResumePanel
            session={session}
            draft={draft}
            changes={changes}
            returnPct={view.returnPct}
            loaded={history.status}
            onResume={player.resume}
            onUndo={undo}
          />
        ) : (
          <ReplayControls session={session} player={player} changeCount={changes.length} />
        )}
      </Card>
      <SteeringPanel
        engine={engine}
        symbol={symbol}
        draft={draft}
        applied={steering}
        price={view.price}
        onChange={setDraft}
      />
      <RhythmPanel engine={engine} draft={draft} barSeconds={barSeconds} onChange={setDraft} />
      <ResultCard points={view.equity} />
      <LogCard log={log} symbol={symbol} toUtc={toUtc} />
      <BookCards symbol={symbol} view={view} />
      <Text style={page.smallPrint}>{t("historyWindow", { count: PILOT_HISTORY_BARS })}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 16 } });
