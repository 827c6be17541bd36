import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { PILOT_HISTORY_BARS } from "../../../pilot/createBarLoader";
import type { PilotSession } from "../../../pilot/pilotSession";
import { pilotView } from "../../../pilot/pilotView";
import type { PilotPlayer } from "../../../pilot/usePilotSession";
import { HeldPlace, pageSheets, useSheet } from "../../../ui";
import { PilotBookCard } from "../review/PilotBookCard";
import { PilotLogCard } from "../review/PilotLogCard";
import { ResultCard } from "../review/ResultCard";
import { RhythmPanel } from "../steering/RhythmPanel";
import { SteeringPanel } from "../steering/SteeringPanel";
import { Cockpit } from "./Cockpit";
import { ResultTiles } from "./ResultTiles";
import { useRunDraft } from "./useRunDraft";

interface RunViewProps {
  session: PilotSession;
  player: PilotPlayer;
}

/** A practice run: its figures, its cockpit with the settings right below, and how it came here. */
export function RunView({ session, player }: RunViewProps) {
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { toUtc } = player.history;
  const { engine, symbol, status, live, steering, log, barSeconds } = session;
  const isPaused = status === "paused";
  const view = pilotView(session, toUtc);
  const { draft, setDraft, undo } = useRunDraft(session);
  return (
    <View testID="pilot-dashboard" style={styles.column}>
      <ResultTiles view={view} isPaused={isPaused} />
      <Cockpit session={session} player={player} draft={draft} onUndo={undo} />
      <HeldPlace>
        <View style={styles.column}>
          <SteeringPanel
            engine={engine}
            symbol={symbol}
            draft={draft}
            applied={steering}
            price={view.price}
            onChange={setDraft}
          />
          <RhythmPanel engine={engine} draft={draft} barSeconds={barSeconds} onChange={setDraft} />
        </View>
      </HeldPlace>
      <ResultCard points={view.equity} log={log} barSeconds={barSeconds} toUtc={toUtc} />
      <PilotLogCard log={log} engine={engine} symbol={symbol} toUtc={toUtc} />
      <PilotBookCard symbol={symbol} view={view} isReplaying={!isPaused && !live} />
      <Text style={page.smallPrint}>{t("historyWindow", { count: PILOT_HISTORY_BARS })}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 16 } });
