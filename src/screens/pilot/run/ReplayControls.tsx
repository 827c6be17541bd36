import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { PilotSession } from "../../../pilot/pilotSession";
import { PILOT_SPEEDS, type PilotPlayer } from "../../../pilot/usePilotSession";
import { Btn, ButtonGroup } from "../../../ui";

interface ReplayControlsProps {
  session: PilotSession;
  player: PilotPlayer;
}

/** What can be done with a run under way. */
export function ReplayControls({ session, player }: ReplayControlsProps) {
  const t = useTranslations("pilot");
  const { speed, setSpeed } = player;
  const isReplay = !session.live;
  const { status, bars } = player.history;
  const hasBars = bars.length > 0;
  return (
    <View style={styles.controls}>
      {isReplay && (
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
          disabled={!hasBars}
          testPrefix="pilot-speed"
        />
      )}
      <View style={styles.row}>
        {isReplay && (
          <Btn
            testID="pilot-skip"
            label={t("controls.skip")}
            disabled={!hasBars}
            onPress={player.skipToCheckpoint}
            style={styles.button}
          />
        )}
        <Btn
          kind="primary"
          testID="pilot-pause"
          label={t("controls.pause")}
          // Nothing would fill in the bars that closed before the press and are yet to come.
          disabled={!isReplay && status === "loading"}
          onPress={player.pause}
          style={styles.button}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  controls: { gap: 10 },
  row: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  button: { flexGrow: 1, height: 44 },
});
