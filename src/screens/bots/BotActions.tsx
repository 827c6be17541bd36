import { useState } from "react";
import { View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { Btn, go, themed, useSheet } from "../../ui";

interface BotActionsProps {
  bot: BotInstance;
  onStart(id: string): Promise<void>;
}

/** Leads to a bot's page, and lets a paused one run again. */
export function BotActions({ bot: { id, status }, onStart }: BotActionsProps) {
  const t = useTranslations("common");
  const sheet = useSheet(sheets);
  const [busy, setBusy] = useState(false);

  async function start() {
    setBusy(true);
    await onStart(id);
    setBusy(false);
  }

  return (
    <View style={sheet.column}>
      <Btn
        kind="link"
        role="link"
        label={t("viewDetails")}
        onPress={() => go(`/bots/${id}`)}
        style={sheet.right}
        testID="bot-detail-link"
      />
      {status === "paused" && (
        <Btn
          label={t("startBot")}
          icon="Play"
          iconFilled
          size={12}
          busy={busy}
          onPress={start}
          style={[sheet.right, sheet.start]}
          testID={`start-bot-action-${id}`}
        />
      )}
    </View>
  );
}

const sheets = themed(() => ({
  column: { gap: 6 },
  right: { alignSelf: "flex-end" },
  start: { height: 28, paddingHorizontal: 8 },
}));
