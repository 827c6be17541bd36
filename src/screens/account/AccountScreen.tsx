import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { Heading, pageSheets, useSheet } from "../../ui";
import { AccountSettings } from "./settings/AccountSettings";

/** Everything that is about the user. */
export function AccountScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  return (
    <View testID="account-center" style={[page.content, { maxWidth: 896 }]}>
      <Heading
        ofPage
        title={t("account.center.title")}
        subtitle={t("account.center.intro")}
        end={<DataSourceBadge />}
      />
      <Text style={page.note}>{t("account.center.marketNotAccess")}</Text>
      <AccountSettings />
    </View>
  );
}
