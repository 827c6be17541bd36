import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { OwnerAccount } from "../../../accounts/operator/ownerAccount";
import { Btn, Card, Lucide, pageSheets, themed, useSheet, useTokens } from "../../../ui";
import { useNotWiredYet } from "../useNotWiredYet";
import { InertField } from "./InertField";
import { OwnerFigures } from "./OwnerFigures";

/** The site operator's MT4 account, for the operator alone: anyone else finds it locked. */
export function OwnerMt4AccountPanel({ owner }: { owner: OwnerAccount }) {
  const t = useTranslations("account");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  const notWiredYet = useNotWiredYet();
  const isSetUp = owner.status !== "locked" || owner.isSetUp;
  return (
    <Card
      testID="owner-mt4-account-card"
      icon="KeyRound"
      title={t("ownerTitle")}
      end={
        owner.status === "open" && (
          <View style={sheet.buttons}>
            <Btn
              icon="RefreshCw"
              label={t("ownerRefresh")}
              onPress={notWiredYet}
              testID="owner-refresh"
            />
            <Btn
              icon="LogOut"
              label={t("ownerLogout")}
              onPress={notWiredYet}
              testID="owner-logout"
            />
          </View>
        )
      }
    >
      <Text style={page.note}>{t("ownerSubtitle")}</Text>
      {owner.status === "open" ? (
        <OwnerFigures account={owner} />
      ) : isSetUp ? (
        <View testID="owner-login-form" style={sheet.login}>
          <View style={sheet.secret}>
            <InertField
              label={t("ownerLoginLabel")}
              placeholder={t("ownerLoginPlaceholder")}
              testID="owner-secret-input"
            />
          </View>
          <Btn
            kind="primary"
            label={t("ownerLoginCta")}
            onPress={notWiredYet}
            style={sheet.unlock}
            testID="owner-login-submit"
          />
        </View>
      ) : (
        <View style={sheet.notice}>
          <Lucide name="AlertTriangle" width={16} color={textSecondary} />
          <Text style={[page.note, sheet.words]}>{t("ownerNotConfigured")}</Text>
        </View>
      )}
    </Card>
  );
}

const sheets = themed(() => ({
  buttons: { flexDirection: "row", gap: 8 },
  notice: { flexDirection: "row", alignItems: "center", gap: 8 },
  words: { flexShrink: 1 },
  login: { flexDirection: "row", alignItems: "flex-end", gap: 12 },
  secret: { flex: 1 },
  unlock: { alignSelf: "flex-end", height: 40 },
}));
