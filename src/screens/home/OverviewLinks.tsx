import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { go, Pairs, pageSheets, Tappable, text, themed, useSheet } from "../../ui";
import { GoldIcon } from "./GoldIcon";

const LINKS = [
  { id: "create", path: "/bots/new", icon: "bot" },
  { id: "strategies", path: "/strategies", icon: "layers" },
  { id: "backtest", path: "/backtest", icon: "history" },
  { id: "leaderboard", path: "/leaderboard", icon: "chart" },
] as const;

/** The ways to what can be done on other pages. */
export function OverviewLinks() {
  const t = useTranslations("overview.links");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return (
    // On a phone its name stands before the links only if it holds them.
    <View collapsable={false} testID="hv2-links" accessibilityLabel={t("aria")}>
      <Pairs gap={8}>
        {LINKS.map(({ id, path, icon }) => (
          <Tappable
            key={id}
            testID={`hv2-link-${id}`}
            accessibilityRole="link"
            onPress={() => go(path)}
            style={[page.card, sheet.link]}
          >
            <GoldIcon name={icon} />
            <Text style={sheet.title}>{t(`${id}.title`)}</Text>
          </Tappable>
        ))}
      </Pairs>
    </View>
  );
}

const sheets = themed((c) => ({
  link: {
    flexDirection: "row",
    alignItems: "center",
    flexGrow: 1,
    gap: 8,
    minHeight: 50,
    paddingVertical: 8,
    paddingHorizontal: 10,
  },
  title: { ...text(12, c.ink, "600"), flexShrink: 1, lineHeight: 16 },
}));
