import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { OwnerAccount } from "../../../accounts/operator/ownerAccount";
import { Btn, Card, pageSheets, themed, useSheet } from "../../../ui";
import { useNotWiredYet } from "../useNotWiredYet";
import { InertField } from "./InertField";
import { OwnerFigures } from "./OwnerFigures";

/** The site operator's MT4 account, for the operator alone: anyone else finds it locked. */
export function OwnerMt4AccountPanel({ owner }: { owner: OwnerAccount }) {
  const t = useTranslations("account");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const notWiredYet = useNotWiredYet();
  const isSetUp = owner.status !== "locked" || owner.isSetUp;
  return (
    <Card
      testID="owner-mt4-account-card"
      title={t("ownerTitle")}
      subtitle={t("ownerSubtitle")}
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
        <Text style={page.note}>{t("ownerNotConfigured")}</Text>
      )}
    </Card>
  );
}

const sheets = themed(() => ({
  buttons: { flexDirection: "row", gap: 8 },
  login: { flexDirection: "row", alignItems: "flex-end", gap: 12 },
  secret: { flex: 1 },
  unlock: { alignSelf: "flex-end", height: 40 },
}));
