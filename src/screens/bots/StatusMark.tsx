import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { text, themed, usePick, useSheet, useTokens } from "../../ui";

export function StatusMark({ status }: Pick<BotInstance, "status">) {
  const t = useTranslations("common");
  const sheet = useSheet(sheets);
  const { gain, loss, textSecondary } = useTokens();
  const grey = usePick()("#747c86", "#969da8");
  const [dot, label] = {
    running: [gain, gain],
    stopped: [loss, loss],
    paused: [grey, textSecondary],
  }[status] as [string, string];
  return (
    <View style={sheet.row}>
      <View style={[sheet.dot, { backgroundColor: dot }]} />
      <Text style={[sheet.label, { color: label }]}>{t(status)}</Text>
    </View>
  );
}

const sheets = themed(() => ({
  row: { flexDirection: "row", alignItems: "center", gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3 },
  label: text(12, undefined, "500"),
}));
