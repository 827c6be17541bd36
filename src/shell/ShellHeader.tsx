/*
 * Lines up the logo, the brand name, the price feed's state and the two toggles in a single row.
 * It holds no state and passes none down.
 */
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BrandLogo, text, themed, useSheet } from "../ui";
import { LanguageToggle } from "./LanguageToggle";
import { MarketStatusPill } from "./MarketStatusPill";
import { ThemeToggle } from "./ThemeToggle";

export function ShellHeader() {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.header}>
      <BrandLogo size={26} />
      <Text numberOfLines={1} allowFontScaling={false} style={sheet.brand}>
        {t("brand.name")}
      </Text>
      <MarketStatusPill />
      <ThemeToggle />
      <LanguageToggle />
    </View>
  );
}

/**
 * The brand takes the width the others leave, which pushes them to the right and makes the name
 * the part that is cut when room is short.
 */
const sheets = themed((c) => ({
  header: {
    flexDirection: "row",
    alignItems: "center",
    height: 56,
    paddingLeft: 12,
    paddingRight: 6,
    borderBottomWidth: 1,
    borderBottomColor: c.borderSubtle,
    backgroundColor: c.bgSurface,
  },
  brand: { ...text(16, c.textPrimary, "700"), flex: 1, marginLeft: 8, marginRight: 2 },
}));
