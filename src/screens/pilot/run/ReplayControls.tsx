import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { PilotSession } from "../../../pilot/pilotSession";
import { PILOT_SPEEDS, type PilotPlayer } from "../../../pilot/usePilotSession";
import { Btn, ButtonGroup, pageSheets, useSheet } from "../../../ui";

interface ReplayControlsProps {
  session: PilotSession;
  player: PilotPlayer;
  /** How much of the steering waits for the next checkpoint. */
  changeCount: number;
}

/** What can be done with a run under way. */
export function ReplayControls({ session, player, changeCount }: ReplayControlsProps) {
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { speed, setSpeed } = player;
  return (
    <>
      {!session.live && (
        <ButtonGroup
          label={t("controls.speed")}
          labelHidden
          tall
          columns={4}
          options={PILOT_SPEEDS.map((n) => ({
            id: `${n}`,
            label: t("controls.speedValue", { n }),
          }))}
          value={`${speed}`}
          onChange={(id) => setSpeed(PILOT_SPEEDS.find((n) => `${n}` === id) ?? speed)}
          testPrefix="pilot-speed"
        />
      )}
      <View style={styles.row}>
        {!session.live && (
          <Btn
            testID="pilot-skip"
            label={t("controls.skip")}
            onPress={player.skipToCheckpoint}
            style={styles.button}
          />
        )}
        <Btn
          kind="primary"
          testID="pilot-pause"
          label={t("controls.pause")}
          onPress={player.pause}
          style={styles.button}
        />
      </View>
      <Text testID="pilot-draft-note" style={page.note}>
        {changeCount > 0 ? t("draft.pending", { count: changeCount }) : t("draft.running")}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 8 },
  button: { flex: 1 },
});
