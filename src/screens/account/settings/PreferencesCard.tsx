import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { LanguageToggle } from "../../../shell/LanguageToggle";
import { ThemeToggle } from "../../../shell/ThemeToggle";
import { Card, pageSheets, themed, useSheet } from "../../../ui";

export function PreferencesCard() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    <Card testID="account-preferences" title={t("account.preferences")}>
      <View style={sheet.row}>
        <Text style={page.note}>{t("account.themeOption")}</Text>
        <ThemeToggle boxed />
      </View>
      <View style={page.rule} />
      <View style={sheet.row}>
        <Text style={page.note}>{t("account.languageOption")}</Text>
        <LanguageToggle boxed />
      </View>
    </Card>
  );
}

const sheets = themed(() => ({
  row: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12 },
}));
