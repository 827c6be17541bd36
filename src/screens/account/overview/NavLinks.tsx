import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { go, Lucide, pageSheets, Tappable, themed, useSheet, useTokens } from "../../../ui";
import { writeAccountHref } from "../accountLink";

const LINKS = [
  {
    id: "strategies",
    to: "/strategies",
    icon: "Boxes",
    title: "account.exploreStrategies",
    subtitle: "strategyCenter.title",
  },
  {
    id: "leaderboard",
    to: "/leaderboard",
    icon: "Trophy",
    title: "account.exploreLeaderboard",
    subtitle: "leaderboard.pageTitle",
  },
  {
    id: "risk",
    to: "/risk",
    icon: "ShieldAlert",
    title: "footer.risk",
    subtitle: "account.riskSubtitle",
  },
  {
    id: "terms",
    to: "/terms",
    icon: "ScrollText",
    title: "footer.terms",
    subtitle: "account.termsSubtitle",
  },
  {
    id: "settings",
    to: writeAccountHref("settings", "mt4"),
    icon: "Settings",
    title: "account.center.tab.settings",
    subtitle: "account.settingsSubtitle",
  },
] as const;

/** The ways to other pages that matter to the user, and to the settings. */
export function NavLinks() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { brandPrimary, textMuted } = useTokens();
  return (
    <View style={sheet.links}>
      {LINKS.map(({ id, to, icon, title, subtitle }) => (
        <Tappable
          key={id}
          testID={`account-link-${id}`}
          accessibilityRole="link"
          onPress={() => go(to)}
          style={[page.outline, sheet.link]}
        >
          <Lucide name={icon} width={20} color={brandPrimary} />
          <View style={sheet.texts}>
            <Text style={page.boxTitle}>{t(title)}</Text>
            <Text style={page.smallPrint}>{t(subtitle)}</Text>
          </View>
          <Lucide name="ArrowRight" width={16} color={textMuted} />
        </Tappable>
      ))}
    </View>
  );
}

const sheets = themed(() => ({
  links: { gap: 8 },
  link: { flexDirection: "row", alignItems: "center", gap: 12, padding: 12 },
  texts: { flex: 1, gap: 2 },
}));
