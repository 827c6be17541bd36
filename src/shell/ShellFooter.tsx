/*
 * Shows the disclaimer with links to the risk and terms pages below it; a press passes the link's
 * address straight to go.
 */
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { AppLink } from "../platform/appLink";
import { go, sentence, Tappable, text, themed, useSheet } from "../ui";

export function ShellFooter() {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.footer}>
      <Text style={sheet.disclaimer}>{t("footer.disclaimer")}</Text>
      <View style={sheet.links}>
        <FooterLink label={t("footer.risk")} href="/risk" />
        <FooterLink label={t("footer.terms")} href="/terms" />
      </View>
    </View>
  );
}

/**
 * At normal font size the text is 16 high with 6 of padding above and below, which makes 28; the
 * hitSlop of 8 on either side brings the touch area to 44.
 */
function FooterLink({ label, href }: { label: string; href: AppLink }) {
  const sheet = useSheet(sheets);
  return (
    <Tappable accessibilityRole="link" hitSlop={8} onPress={() => go(href)}>
      <Text style={sheet.link}>{label}</Text>
    </Tappable>
  );
}

const sheets = themed((c) => ({
  footer: {
    gap: 6,
    marginTop: 16,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: c.borderSubtle,
  },
  disclaimer: sentence(11, c.textSecondary),
  links: { flexDirection: "row", flexWrap: "wrap", columnGap: 16 },
  link: { ...text(12, c.textSecondary, "500"), paddingVertical: 6, lineHeight: 16 },
}));
