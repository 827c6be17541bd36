import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { Btn, ModalLayer, pageSheets, text, themed, useSheet } from "../../ui";

interface StopConfirmProps {
  /** The bot's orders are real ones, on a trading account. */
  onAccount: boolean;
  onStop(): void;
  onCancel(): void;
}

/** Asks before a bot is stopped for good. */
export function StopConfirm({ onAccount, onStop, onCancel }: StopConfirmProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <ModalLayer onClose={onCancel} style={sheet.layer}>
      <View accessibilityViewIsModal style={[page.panel, sheet.card]}>
        <Text accessibilityRole="header" style={page.cardTitle}>
          {t("proto.stopTitle")}
        </Text>
        <Text style={sheet.body}>
          {onAccount ? t("account.browserData.stopConfirm", { count: 1 }) : t("proto.stopBody")}
        </Text>
        <Btn
          kind="loss"
          label={t("common.confirm")}
          size={14}
          onPress={onStop}
          style={sheet.confirm}
          testID="confirm-stop-btn"
        />
        <Btn kind="plain" label={t("common.cancel")} onPress={onCancel} style={sheet.wide} />
      </View>
    </ModalLayer>
  );
}

const sheets = themed((c) => ({
  layer: {
    alignItems: "center",
    justifyContent: "center",
    padding: 16,
    backgroundColor: "rgba(0,0,0,0.6)",
  },
  card: { width: "100%", maxWidth: 384, gap: 12, padding: 20 },
  body: { ...text(13, c.textSecondary), lineHeight: 19.5 },
  confirm: { alignSelf: "stretch", height: 44, marginTop: 4 },
  wide: { alignSelf: "stretch" },
}));
