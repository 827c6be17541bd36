import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { LanguageSwitch } from "../../../shell/LanguageSwitch";
import { ThemeSwitch } from "../../../shell/ThemeSwitch";
import { Card, pageSheets, themed, useSheet } from "../../../ui";

export function PreferencesCard() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <Card testID="account-preferences" title={t("account.preferences")}>
      <View style={sheet.row}>
        <Text style={page.note}>{t("account.themeOption")}</Text>
        <ThemeSwitch boxed />
      </View>
      <View style={page.rule} />
      <View style={sheet.row}>
        <Text style={page.note}>{t("account.languageOption")}</Text>
        <LanguageSwitch boxed />
      </View>
    </Card>
  );
}

const sheets = themed(() => ({
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12 },
}));
