import { Text } from "react-native";
import { useTranslations } from "use-intl";
import type { BotsServiceStatus } from "../../bots/botRecords";
import { serverBotsOutOfSight } from "../../data/useBotsService";
import { Card, pageSheets, useSheet } from "../../ui";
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
        <Card testID={`bots-server-${reason}`}>
          <Text accessibilityRole="summary" style={page.note}>
            {t(reason)}
          </Text>
        </Card>
      )}
      <MoveCard service={service} onMoved={onMoved} />
    </>
  );
}
