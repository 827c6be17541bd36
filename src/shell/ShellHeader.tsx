import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { router } from "../platform/router";
import { BrandLogo, Lucide, text, themed, useSheet, useTheme, useTokens } from "../ui";
import { IconButton } from "./IconButton";
import { MarketStatusPill } from "./MarketStatusPill";

export function ShellHeader() {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.header}>
      <BrandLogo size={26} />
      <Text numberOfLines={1} style={sheet.brand}>
        {t("brand.name")}
      </Text>
      <MarketStatusPill />
      <ThemeToggle />
      <LanguageToggle />
    </View>
  );
}

function ThemeToggle() {
  const t = useTranslations();
  const { brandPrimary } = useTokens();
  const { theme, toggleTheme } = useTheme();
  const dark = theme === "dark";
  return (
    <IconButton
      testID="theme-toggle"
      label={dark ? t("theme.light") : t("theme.dark")}
      width={40}
      onPress={toggleTheme}
    >
      <Lucide name={dark ? "Sun" : "Moon"} width={16} color={brandPrimary} />
    </IconButton>
  );
}

function LanguageToggle() {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  const chinese = useLocale() === "zh-CN";
  const switchLanguage = () => {
    const { pathname, search } = router.place;
    router.replace(pathname + search, { locale: chinese ? "en" : "zh-CN" });
  };
  return (
    <IconButton
      testID="language-toggle"
      label={t("common.switchLang")}
      width={48}
      onPress={switchLanguage}
    >
      <Lucide name="Globe" width={14} color={textSecondary} />
      <Text style={sheet.language}>{chinese ? "EN" : "中"}</Text>
    </IconButton>
  );
}

const sheets = themed((c) => ({
  header: {
    flexDirection: "row",
    alignItems: "center",
    height: 56,
    paddingLeft: 14,
    paddingRight: 6,
    borderBottomWidth: 1,
    borderBottomColor: c.borderSubtle,
    backgroundColor: c.bgSurface,
  },
  brand: { ...text(16, c.textPrimary, "700"), flex: 1, marginHorizontal: 8 },
  language: { ...text(12, c.textSecondary, "600"), marginLeft: 4 },
}));
