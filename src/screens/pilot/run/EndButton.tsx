import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { Btn } from "../../../ui";

/** Ends a run for good, after a second press. */
export function EndButton({ onEnd }: { onEnd(): void }) {
  const t = useTranslations();
  const [isAsking, setIsAsking] = useState(false);
  if (!isAsking) {
    return (
      <Btn
        kind="lossTint"
        testID="pilot-end"
        label={t("pilot.controls.end")}
        onPress={() => setIsAsking(true)}
      />
    );
  }
  return (
    <View style={styles.row}>
      <Btn
        kind="loss"
        testID="pilot-end-confirm"
        label={t("pilot.controls.endConfirm")}
        onPress={onEnd}
      />
      <Btn label={t("common.cancel")} onPress={() => setIsAsking(false)} />
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: "row", gap: 8 } });
