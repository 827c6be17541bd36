/*
 * Draws a header button that keeps the user at the current place and swaps the locale. The router
 * carries the language, so no state is held here, and the text on the button names the language a
 * press leads to.
 */
import { Text } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { router } from "../platform/router/router";
import { Lucide, text, themed, useSheet, useTokens } from "../ui";
import { IconButton } from "./IconButton";

/** Shows the app in Chinese instead of English, or the other way round. */
export function LanguageToggle({ boxed }: { boxed?: boolean }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  const isChinese = useLocale() === "zh-CN";
  const switchLanguage = () => {
    const { pathname, search } = router.place;
    // Path and query are both kept, so the same screen comes back. From "zh-CN" the target is
    // "en"; from any other locale it is "zh-CN".
    router.replace(pathname + search, { locale: isChinese ? "en" : "zh-CN" });
  };
  return (
    <IconButton
      testID="language-toggle"
      label={t("common.switchLang")}
      width={boxed ? 64 : 48}
      boxed={boxed}
      onPress={switchLanguage}
    >
      <Lucide name="Globe" width={14} color={brandPrimary} />
      <Text style={sheet.language}>{isChinese ? "EN" : "中"}</Text>
    </IconButton>
  );
}

const sheets = themed((c) => ({
  language: { ...text(12, c.textSecondary, "600"), marginLeft: 4 },
}));
