import { useRef } from "react";
import { StyleSheet, View } from "react-native";
import type { PilotSession } from "../../../pilot/pilotSession";
import { settingsChanges } from "../../../pilot/settingsChanges";
import type { PilotPlayer } from "../../../pilot/usePilotSession";
import { alpha, Card, useTokens } from "../../../ui";
import { PilotPriceChart } from "../chart/PilotPriceChart";
import type { PilotDraft } from "../steering/pilotDraft";
import { EndRun } from "./EndRun";
import { PilotResumePanel } from "./PilotResumePanel";
import { ReplayControls } from "./ReplayControls";
import { RunStatus, RunTitle } from "./RunStatus";
import { useStopInSight } from "./useStopInSight";

interface CockpitProps {
  session: PilotSession;
  player: PilotPlayer;
  /** What the user has prepared for the next checkpoint. */
  draft: PilotDraft;
  onUndo(): void;
}

/** The prices that a run has reached, what it does or why it stopped, and all that can be done now. */
export function Cockpit({ session, player, draft, onUndo }: CockpitProps) {
  const { history, gap } = player;
  const isPaused = session.status === "paused";
  const changes = settingsChanges(session, draft);
  const { brandPrimary } = useTokens();

  const self = useRef<View>(null);
  const controls = useRef<View>(null);
  const askForStop = useStopInSight(self, controls, session);
  const skipToCheckpoint = () => {
    askForStop();
    player.skipToCheckpoint();
  };
  return (
    <View ref={self}>
      <Card testID="pilot-status" outline={isPaused ? alpha(brandPrimary, 0.6) : undefined}>
        <View style={styles.parts}>
          <RunTitle session={session} />
          <PilotPriceChart session={session} history={history} />
          <View ref={controls} style={styles.parts}>
            <RunStatus session={session} history={history} gap={gap} />
            {isPaused ? (
              <PilotResumePanel
                session={session}
                player={player}
                draft={draft}
                changes={changes}
                onUndo={onUndo}
              />
            ) : (
              <ReplayControls session={session} player={{ ...player, skipToCheckpoint }} />
            )}
            <EndRun session={session} changeCount={changes.length} onEnd={player.end} />
          </View>
        </View>
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({ parts: { gap: 10 } });
