import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { Btn, pageSheets, useSheet } from "../../../ui";

interface FootProps {
  /** What becomes of changes. */
  note: string;
  noteTestID?: string;
  onEnd(): void;
}

/** Closes a run's controls; ends the run for good, after a second press. */
export function Foot({ note, noteTestID, onEnd }: FootProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const [isAsking, setIsAsking] = useState(false);
  return (
    <View style={styles.foot}>
      {isAsking ? (
        <>
          <Btn
            label={t("common.cancel")}
            onPress={() => setIsAsking(false)}
            style={styles.button}
          />
          <Btn
            kind="loss"
            testID="pilot-end-confirm"
            label={t("pilot.controls.endConfirm")}
            onPress={onEnd}
            style={styles.button}
          />
        </>
      ) : (
        <>
          <Text testID={noteTestID} style={[page.smallPrint, styles.note]}>
            {note}
          </Text>
          <Btn
            kind="lossTint"
            size={12}
            testID="pilot-end"
            label={t("pilot.controls.end")}
            onPress={() => setIsAsking(true)}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 10, minHeight: 36 },
  note: { flexGrow: 1, flexShrink: 0, flexBasis: 180, maxWidth: "100%" },
  button: { flexGrow: 1 },
});
