import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { defaultDecimals } from "../../../market/symbols";
import { checkpointOf } from "../../../pilot/pilotLog";
import type { PilotSession } from "../../../pilot/pilotSession";
import { announce } from "../../../platform/announce";
import { Btn, pageSheets, useSheet } from "../../../ui";

interface EndRunProps {
  session: PilotSession;
  /** How many changes wait for the run to go on. */
  changeCount: number;
  onEnd(): void;
}

/** Closes a run's controls: tells what becomes of changes, and ends the run after a second press. */
export function EndRun({ session, changeCount, onEnd }: EndRunProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const [isAsking, setIsAsking] = useState(false);
  const isPaused = session.status === "paused";
  const note = () => {
    if (isPaused) {
      const price = checkpointOf(session).price.toFixed(defaultDecimals(session.symbol));
      return t("pilot.resume.hint", { price });
    }
    return changeCount > 0
      ? t("pilot.draft.pending", { count: changeCount })
      : t("pilot.draft.running");
  };
  return (
    <View style={styles.foot}>
      {isAsking ? (
        <>
          <Btn
            kind="loss"
            testID="pilot-end-confirm"
            label={t("pilot.controls.endConfirm")}
            onPress={onEnd}
            style={styles.button}
          />
          {/* Where the asking button was; with a key, or it would count as the same one. */}
          <Btn
            key="cancel"
            label={t("common.cancel")}
            onPress={() => setIsAsking(false)}
            style={styles.button}
          />
        </>
      ) : (
        <>
          <Text
            testID={isPaused ? undefined : "pilot-draft-note"}
            style={[page.smallPrint, styles.note]}
          >
            {note()}
          </Text>
          <Btn
            kind="lossTint"
            size={12}
            testID="pilot-end"
            label={t("pilot.controls.end")}
            onPress={() => {
              setIsAsking(true);
              announce(t("pilot.controls.endConfirm"));
            }}
            style={styles.end}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10, minHeight: 36 },
  note: { flexGrow: 1, flexShrink: 0, flexBasis: 180, maxWidth: "100%" },
  end: { marginLeft: "auto" },
  button: { flexGrow: 1 },
});
