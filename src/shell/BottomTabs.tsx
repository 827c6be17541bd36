import { Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTranslations } from "use-intl";
import { go, Lucide, type LucideName, Tappable, text, themed, useSheet, useTokens } from "../ui";
import { activeMobileNavKey, isMoreKey, MOBILE_TABS } from "./navigation";
import type { FrameKind } from "./pages";
import { useFrameLook } from "./useFrameLook";

interface BottomTabsProps {
  frame: FrameKind;
  pathname: string;
  moreOpen: boolean;
  onMore(): void;
}

/** What the bar takes of the window's lower end. */
export const tabsHeight = (bottomInset: number) => 55 + tabsPadding(bottomInset);
const tabsPadding = (bottomInset: number) => Math.max(8, bottomInset);

export function BottomTabs({ frame, pathname, moreOpen, onMore }: BottomTabsProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { bar } = useFrameLook(frame);
  const { right, bottom, left } = useSafeAreaInsets();
  const active = activeMobileNavKey(pathname);
  return (
    <View
      testID="mobile-bottom-tabs"
      style={[
        sheet.bar,
        { paddingRight: right, paddingBottom: tabsPadding(bottom), paddingLeft: left },
        { backgroundColor: bar },
      ]}
    >
      {MOBILE_TABS.map(({ key, href, label, icon }) => (
        <Tab
          key={key}
          frame={frame}
          role="link"
          testID={`mobile-tab-${key}`}
          icon={icon}
          label={t(label)}
          lit={active === key}
          onPress={() => go(href)}
        />
      ))}
      <Tab
        frame={frame}
        role="button"
        testID="mobile-tab-more"
        icon="Ellipsis"
        label={t("nav.more")}
        lit={isMoreKey(active)}
        tinted={moreOpen}
        onPress={onMore}
      />
    </View>
  );
}

interface TabProps {
  frame: FrameKind;
  role: "link" | "button";
  testID: string;
  icon: LucideName;
  label: string;
  /** The current place belongs to it. */
  lit: boolean;
  /** Takes the lit colour alone. */
  tinted?: boolean;
  onPress(): void;
}

function Tab({ frame, role, testID, icon, label, lit, tinted = false, onPress }: TabProps) {
  const sheet = useSheet(sheets);
  const { litTab, marker } = useFrameLook(frame);
  const { textSecondary } = useTokens();
  const color = lit || tinted ? litTab : textSecondary;
  return (
    <Tappable
      testID={testID}
      accessibilityRole={role}
      // By `aria-selected` a browser would tell a button as a switch, and "More" is none.
      aria-current={lit}
      accessibilityState={{ selected: lit }}
      onPress={onPress}
      style={sheet.tab}
    >
      {lit && <View style={[sheet.marker, { backgroundColor: marker }]} />}
      <Lucide name={icon} width={22} color={color} strokeWidth={lit ? 2.1 : 1.8} />
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.2}
        style={[sheet.label, lit && sheet.litLabel, { color }]}
      >
        {label}
      </Text>
    </Tappable>
  );
}

const sheets = themed((c) => ({
  bar: {
    position: "absolute",
    right: 0,
    bottom: 0,
    left: 0,
    flexDirection: "row",
    paddingTop: 6,
    borderTopWidth: 1,
    borderTopColor: c.borderSubtle,
  },
  tab: {
    flex: 1,
    minWidth: 0,
    height: 48,
    alignItems: "center",
    justifyContent: "center",
    gap: 4,
  },
  marker: {
    position: "absolute",
    top: -6,
    alignSelf: "center",
    width: 28,
    height: 3,
    borderBottomLeftRadius: 3,
    borderBottomRightRadius: 3,
  },
  label: { ...text(10.5), maxWidth: "100%", fontWeight: "500", lineHeight: 13.13 },
  litLabel: { fontWeight: "600" },
}));
