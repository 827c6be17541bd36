import { useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { EngineId } from "../../engine/catalog";
import { usePilotSession } from "../../pilot/usePilotSession";
import { useChanged } from "../../platform/useChanged";
import { usePageScroll } from "../../ui";
import { RunView } from "./run/RunView";
import { PilotSetupView } from "./setup/PilotSetupView";
import { FIRST_SETUP } from "./setup/pilotSetupChoice";

interface PilotDashboardProps {
  /** Another one needs a dashboard of its own. */
  engine: EngineId;
  /** Another engine has been picked, and its dashboard is being drawn: the next press means that one. */
  isLeft: boolean;
  /** The stored run has changed. */
  onChange(): void;
}

/** An engine's practice run, or the form that starts one. */
export function PilotDashboard({ engine, isLeft, onChange }: PilotDashboardProps) {
  const [setup, setSetup] = useState(FIRST_SETUP);
  const player = usePilotSession(engine, setup, isLeft);
  const { session } = player;

  const report = useEffectEvent(onChange);
  const status = session?.status;
  const newest = session?.log.at(-1)?.seq;
  const liveBar = session?.live && session.state.lastBarTime;
  // biome-ignore lint/correctness/useExhaustiveDependencies: each start, stop, end and new bar is reported
  useEffect(() => report(), [status, newest, liveBar]);

  const self = useRef<View>(null);
  const { bringIntoView } = usePageScroll();
  useChanged(session === null, () => bringIntoView(self, 12));

  return (
    <View ref={self} collapsable={false} style={isLeft && styles.left}>
      {session ? (
        <RunView session={session} player={player} />
      ) : (
        <PilotSetupView
          engine={engine}
          setup={setup}
          onSetup={setSetup}
          history={player.history}
          onStart={player.start}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ left: { pointerEvents: "none" } });
