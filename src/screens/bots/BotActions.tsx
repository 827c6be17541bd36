import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import type { BotInstance } from "../../bots/botRecords";
import { botHref } from "../../bots/pageLinks";
import { ArrowLink, Btn } from "../../ui";

interface BotActionsProps {
  bot: BotInstance;
  onStart(id: string): Promise<void>;
}

/** Leads to a bot's page, and lets a paused one run again. */
export function BotActions({ bot: { id, status }, onStart }: BotActionsProps) {
  const t = useTranslations("common");
  const [busy, setBusy] = useState(false);

  async function start() {
    setBusy(true);
    await onStart(id);
    setBusy(false);
  }

  return (
    <View style={styles.actions}>
      <ArrowLink inRow label={t("viewDetails")} to={botHref(id)} testID="bot-detail-link" />
      {status === "paused" && (
        <Btn
          label={t("startBot")}
          icon="Play"
          iconFilled
          size={12}
          busy={busy}
          onPress={start}
          style={styles.start}
          testID={`start-bot-action-${id}`}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  actions: { alignItems: "flex-end", gap: 2 },
  start: { height: 26, paddingHorizontal: 8 },
});
