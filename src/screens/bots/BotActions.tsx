import { View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { Btn, go, themed, useSheet } from "../../ui";

interface BotActionsProps {
  bot: BotInstance;
  onStart(id: string): void;
}

/** Leads to a bot's page, and lets a paused one run again. */
export function BotActions({ bot: { id, status }, onStart }: BotActionsProps) {
  const t = useTranslations("common");
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.row}>
      <Btn
        kind="link"
        role="link"
        label={t("viewDetails")}
        onPress={() => go(`/bots/${id}`)}
        style={sheet.details}
        testID="bot-detail-link"
      />
      {status === "paused" && (
        <Btn
          label={t("startBot")}
          icon="Play"
          iconFilled
          size={12}
          onPress={() => onStart(id)}
          style={sheet.start}
          testID={`start-bot-action-${id}`}
        />
      )}
    </View>
  );
}

const sheets = themed(() => ({
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  details: { alignSelf: "center" },
  start: { height: 28, paddingHorizontal: 8 },
}));
