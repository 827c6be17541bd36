import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { TradeStatus } from "../../../accounts/tradeStatus";
import { Btn, Card, Lucide, pageSheets, themed, useSheet, useTokens } from "../../../ui";
import { useNotWiredYet } from "../useNotWiredYet";
import { InertField } from "./InertField";

/** Where a visitor connects an MT4 account for orders by hand. */
export function Mt4ConnectCard({ state }: { state: TradeStatus }) {
  const t = useTranslations("trade.connect");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  const notWiredYet = useNotWiredYet();
  if (!state.loaded || !state.enabled) return null;
  if (state.authenticated && state.account) {
    return (
      <Card testID="mt4-connect-card" title={t("title")}>
        <Text style={page.note}>This part is not available in the app yet.</Text>
      </Card>
    );
  }
  return (
    <Card testID="mt4-connect-card" title={t("title")} subtitle={t("intro")}>
      <View testID="mt4-connect-form" style={sheet.form}>
        <View style={sheet.account}>
          <InertField label={t("account")} testID="mt4-account-input" />
        </View>
        <View style={sheet.server}>
          <InertField
            label={t("server")}
            placeholder={state.servers[0]}
            end={<Lucide name="ChevronDown" width={14} color={textSecondary} />}
            testID="mt4-server-select"
          />
        </View>
        <View style={sheet.password}>
          <InertField label={t("password")} testID="mt4-password-input" />
        </View>
        <Btn
          kind="primary"
          label={t("submit")}
          onPress={notWiredYet}
          style={sheet.submit}
          testID="mt4-connect-submit"
        />
      </View>
      <Text testID="mt4-connect-limit" style={page.smallPrint}>
        {t("limitNote")}
      </Text>
    </Card>
  );
}

const sheets = themed(() => ({
  form: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 12 },
  account: { flexGrow: 1, flexBasis: 100 },
  // As wide as the server's name needs, in any font.
  server: { flexGrow: 1, maxWidth: "100%" },
  // On a phone it stands beside the button, below the other two.
  password: { flexGrow: 1, flexBasis: 140 },
  submit: { alignSelf: "flex-end", height: 40 },
}));
