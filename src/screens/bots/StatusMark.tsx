import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { TableText, useColors } from "../../ui";

export function StatusMark({ status }: Pick<BotInstance, "status">) {
  const t = useTranslations("common");
  const { gain, loss, idle, textSecondary } = useColors();
  const looks = {
    running: [gain, gain],
    stopped: [loss, loss],
    paused: [idle, textSecondary],
  } as const;
  const [dot, label] = looks[status];
  return (
    <View testID="bot-status" style={styles.row}>
      <View style={[styles.dot, { backgroundColor: dot }]} />
      <TableText tone={label}>{t(status)}</TableText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
