/*
 * Draws the navigation panel at the left edge, with a card, the data source badge and the legal
 * links below the entries. The parent holds the open flag; useSlide turns it into an offset and a
 * drawn flag, and the panel is rendered for as long as drawn is true. The path decides which entry
 * is lit. Each press inside goes through openPlace, which asks the parent to close before it
 * navigates.
 */
import { Animated, ScrollView, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTranslations } from "use-intl";
import type { AppLink } from "../platform/appLink";
import { readerFocus } from "../platform/readerFocus";
import { go, Icon, sentence, Tappable, text, themed, thumbRoom, useSheet } from "../ui";
import { BrandMark } from "./BrandMark";
import { DataSourceBadge } from "./DataSourceBadge";
import { activeMobileNavKey, NAV_ENTRIES } from "./navigation";
import { useSlide } from "./useSlide";

/**
 * Leaves out the left safe area inset, which is added on top: an inset of 44 makes the panel 234
 * wide.
 */
const WIDTH = 190;

interface SidebarProps {
  /**
   * What the parent asks for. Whether anything is on the screen depends on drawn, not on this.
   */
  open: boolean;
  pathname: string;
  onClose(): void;
}

/** The panel that slides in from the left; what lies beside it stays usable. */
export function Sidebar({ open, pathname, onClose }: SidebarProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { top, bottom, left } = useSafeAreaInsets();
  // The inset goes into the width and again into the left padding, so the background reaches the
  // screen's edge while the content keeps its room. useSlide gets this same sum; with WIDTH alone,
  // the slide and the panel would disagree by the inset.
  const width = WIDTH + left;
  const { offset, drawn } = useSlide(open, width);
  // Tests drawn and not open, since leaving as soon as open turns false would cut off the slide
  // out. It also has to stay below the last hook, so that each render runs the same ones.
  if (!drawn) return null;

  const active = activeMobileNavKey(pathname);
  // The brand, the entries, the card and the legal links share this, so no press can navigate and
  // forget to ask for closing.
  const openPlace = (href: AppLink) => {
    onClose();
    go(href);
  };
  // The slide moves the panel by its transform alone; width and padding don't depend on the
  // offset. The column's lower padding is the larger of 12 and the bottom inset, so an inset of 34
  // gives 34 and one of 0 gives 12.
  return (
    <Animated.View
      testID="hv2-sidebar"
      style={[
        sheet.panel,
        { width, paddingTop: top, paddingLeft: left, transform: [{ translateX: offset }] },
      ]}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[sheet.column, { paddingBottom: Math.max(12, bottom) }]}
      >
        <Tappable
          ref={readerFocus}
          accessibilityRole="link"
          accessibilityLabel={t("proto.brandHome")}
          onPress={() => openPlace("/")}
          style={sheet.brand}
        >
          <BrandMark />
          <Text numberOfLines={1} allowFontScaling={false} style={sheet.brandName}>
            {t("brand.name")}
          </Text>
        </Tappable>
        <View style={sheet.links}>
          {NAV_ENTRIES.map(({ key, href, label, sideIcon }) => {
            // Entries without a sideIcon are left out of this panel, and past this line Icon is
            // sure to get a name.
            if (!sideIcon) return null;
            const lit = key === active;
            // Icon needs its colour as a prop, so it is read from the style that colours the
            // label, and the two can't drift apart.
            const { color } = lit ? sheet.litLabel : sheet.label;
            return (
              <Tappable
                key={key}
                accessibilityRole="link"
                aria-selected={lit}
                hitSlop={{ top: 3, bottom: 3 }}
                onPress={() => openPlace(href)}
                style={[sheet.link, lit && sheet.litLink]}
              >
                <Icon name={sideIcon} width={17} color={color} />
                <Text
                  numberOfLines={1}
                  maxFontSizeMultiplier={1.6}
                  style={[sheet.label, lit && sheet.litLabel]}
                >
                  {t(label)}
                </Text>
              </Tappable>
            );
          })}
        </View>
        <View style={sheet.spacer} />
        <View style={sheet.card}>
          <Text style={sheet.cardTitle}>{t("homeV2.cloud.title")}</Text>
          <Text style={sheet.cardText}>{t("homeV2.cloud.subtitle")}</Text>
          <Tappable
            accessibilityRole="link"
            hitSlop={{ top: 5, bottom: 5 }}
            onPress={() => openPlace("/help#simulated")}
            style={sheet.cardButton}
          >
            <Text style={sheet.cardButtonText}>{t("homeV2.cloud.cta")}</Text>
            <Icon name="chevron" width={16} color={sheet.cardButtonText.color} />
          </Tappable>
        </View>
        <View style={sheet.badge}>
          <DataSourceBadge domain="market" textStyle={sheet.badgeText} />
        </View>
        <Text style={sheet.note}>{t("proto.simLabel")}</Text>
        <View testID="proto-legal-links" style={sheet.legal}>
          <LegalLink label={t("footer.risk")} onPress={() => openPlace("/risk")} />
          <LegalLink label={t("footer.terms")} onPress={() => openPlace("/terms")} />
        </View>
      </ScrollView>
    </Animated.View>
  );
}

/**
 * Takes a handler and not an address, because openPlace lives inside Sidebar and has to close the
 * panel as well.
 */
function LegalLink({ label, onPress }: { label: string; onPress(): void }) {
  const sheet = useSheet(sheets);
  return (
    <Tappable accessibilityRole="link" onPress={onPress} style={thumbRoom}>
      <Text style={sheet.legalText}>{label}</Text>
    </Tappable>
  );
}

/**
 * The column grows to at least the panel's height, and the spacer takes what is free, which pushes
 * the card and all below it to the lower end. When the content is too tall, the spacer falls back
 * to 20 and the panel scrolls. Heights work together with the hitSlop values above: a link of 38
 * with 3 on either side makes 44, and the card's button of 35 with 5 on either side makes 45.
 */
const sheets = themed((c, pick) => ({
  panel: {
    position: "absolute",
    top: 0,
    bottom: 0,
    left: 0,
    borderRightWidth: 1,
    borderRightColor: c.line,
    backgroundColor: c.topbar,
    boxShadow: pick("8px 0px 28px rgba(0,0,0,0.45)", "8px 0px 28px rgba(24,32,46,0.1)"),
  },
  column: { flexGrow: 1, paddingTop: 19, paddingHorizontal: 10 },
  brand: {
    flexDirection: "row",
    alignItems: "center",
    gap: 7,
    marginBottom: 16,
  },
  brandName: { ...text(25, c.ink, "700"), flexShrink: 0, letterSpacing: -1 },
  links: { gap: 4 },
  link: {
    flexDirection: "row",
    alignItems: "center",
    gap: 11,
    height: 38,
    paddingHorizontal: 10,
    borderRadius: 8,
  },
  litLink: { backgroundColor: pick("rgba(230,182,79,0.12)", "#fff6e2") },
  label: { ...text(12, pick("#9fa4ad", "#4e5055")), flexShrink: 1 },
  litLabel: { color: c.pickedText, fontWeight: "600" },
  spacer: { flexGrow: 1, minHeight: 20 },
  card: {
    marginTop: 20,
    paddingVertical: 10,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderColor: c.cardBorder,
    borderRadius: 10,
    backgroundColor: c.surface,
  },
  cardTitle: { ...text(15, c.ink, "600"), textAlign: "center" },
  cardText: { ...sentence(11, c.textSecondary), marginTop: 6, textAlign: "center" },
  cardButton: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 4,
    minHeight: 35,
    marginTop: 22,
    borderRadius: 8,
    backgroundColor: c.goldLight,
  },
  cardButtonText: text(12, c.pickedText, "600"),
  badge: { flexDirection: "row", justifyContent: "center", marginTop: 8 },
  badgeText: { letterSpacing: 0, textTransform: "none" },
  note: { ...text(10, c.textSecondary), marginTop: 12, letterSpacing: 1.2, textAlign: "center" },
  legal: {
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "center",
    columnGap: 12,
    rowGap: 4,
    marginTop: 8,
  },
  legalText: text(10, c.textSecondary),
}));
