import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotsServiceStatus } from "../../bots/botRecords";
import { serverBotsOutOfSight } from "../../bots/botsService";
import { pageSheets, text, themed, useSheet } from "../../ui";
import { MoveCard } from "./MoveCard";

interface BotsServerNoticeProps {
  service: BotsServiceStatus;
  onMoved(): void;
}

/** Why bots on the bot server are missing from the list, or how the device's bots get there. */
export function BotsServerNotice({ service, onMoved }: BotsServerNoticeProps) {
  const t = useTranslations("bots.server");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const reason = serverBotsOutOfSight(service);
  return (
    <>
      {reason && (
        <View
          testID={`bots-server-${reason}`}
          accessibilityRole="summary"
          style={[page.panel, sheet.notice]}
        >
          <Text style={sheet.text}>{t(reason)}</Text>
        </View>
      )}
      <MoveCard service={service} onMoved={onMoved} />
    </>
  );
}

const sheets = themed((c) => ({
  notice: { padding: 14 },
  text: { ...text(12, c.textSecondary), lineHeight: 18 },
}));
