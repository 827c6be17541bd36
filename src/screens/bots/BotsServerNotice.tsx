import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotsServiceStatus } from "../../bots/botRecords";
import { serverBotsOutOfSight } from "../../bots/botsService";
import { pageSheets, useSheet } from "../../ui";
import { MoveCard } from "./MoveCard";

interface BotsServerNoticeProps {
  service: BotsServiceStatus;
  onMoved(): void;
}

/** Why bots on the bot server are missing from the list, or how the device's bots get there. */
export function BotsServerNotice({ service, onMoved }: BotsServerNoticeProps) {
  const t = useTranslations("bots.server");
  const page = useSheet(pageSheets);
  const reason = serverBotsOutOfSight(service);
  return (
    <>
      {reason && (
        <View
          testID={`bots-server-${reason}`}
          accessibilityRole="summary"
          style={[page.panel, styles.notice]}
        >
          <Text style={page.note}>{t(reason)}</Text>
        </View>
      )}
      <MoveCard service={service} onMoved={onMoved} />
    </>
  );
}

const styles = StyleSheet.create({ notice: { padding: 14 } });
