/*
 * Builds a modal panel that lists the MOBILE_MORE places in two columns and lights the one that
 * fits the current path. The parent owns the open flag: a pressed place asks for closing and then
 * navigates, while the close button only asks for closing. Colours come partly from the themed
 * sheet and partly from the look of the frame, which is why some are set inline.
 */
import { Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTranslations } from "use-intl";
import type { AppLink } from "../platform/appLink";
import { readerFocus } from "../platform/readerFocus";
import { go, Lucide, ModalLayer, Tappable, text, themed, useSheet, useTokens } from "../ui";
import { activeMobileNavKey, MOBILE_MORE } from "./navigation";
import type { FrameKind } from "./pages";
import { useFrameLook } from "./useFrameLook";

interface MoreSheetProps {
  /**
   * Chooses the frame's colours and also the title's style, whose name is this value followed by
   * "Title". A further kind would need its own such style in the sheet below.
   */
  frame: FrameKind;
  open: boolean;
  pathname: string;
  onClose(): void;
}

/** The places that have no tab, on a panel at the lower edge of the screen. */
export function MoreSheet({ frame, open, pathname, onClose }: MoreSheetProps) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { textSecondary } = useTokens();
  const { bar, text: color, faintIcon, backdrop } = useFrameLook(frame);
  const { right, bottom, left } = useSafeAreaInsets();
  // Has to stay below the hooks: React needs the same hooks in the same order on each render,
  // whether the sheet is open or closed.
  if (!open) return null;

  const active = activeMobileNavKey(pathname);
  const openPlace = (href: AppLink) => {
    onClose();
    go(href);
  };
  // The side insets are added to the padding of 16, but the bottom inset replaces it when larger:
  // an inset of 34 gives 34, and one of 0 gives 16.
  return (
    <ModalLayer
      label={t("nav.more")}
      onClose={onClose}
      backdrop={backdrop}
      backdropLabel={t("nav.closeMenu")}
      style={sheet.layer}
    >
      <View
        testID="mobile-more-sheet"
        style={[
          sheet.panel,
          {
            paddingRight: 16 + right,
            paddingBottom: Math.max(16, bottom),
            paddingLeft: 16 + left,
          },
          { backgroundColor: bar },
        ]}
      >
        <View style={sheet.header}>
          <Text
            ref={readerFocus}
            accessibilityRole="header"
            style={[sheet[`${frame}Title`], { color }]}
          >
            {t("nav.more")}
          </Text>
          <Tappable
            testID="mobile-more-close"
            accessibilityRole="button"
            accessibilityLabel={t("nav.closeMenu")}
            hitSlop={4}
            onPress={onClose}
            style={sheet.close}
          >
            <Lucide name="X" width={20} color={textSecondary} />
          </Tappable>
        </View>
        <View style={sheet.grid}>
          {MOBILE_MORE.map(({ key, href, label, icon }) => {
            // When the active key belongs to none of these entries, nothing is lit. The icon takes
            // its colour as a prop, so the lit colour is read out of litLabel to match the text.
            const lit = key === active;
            return (
              <View key={key} style={sheet.cell}>
                <Tappable
                  testID={`mobile-more-${key}`}
                  accessibilityRole="link"
                  aria-selected={lit}
                  onPress={() => openPlace(href)}
                  style={[sheet.entry, lit && sheet.litEntry]}
                >
                  <Lucide
                    name={icon}
                    width={19}
                    color={lit ? sheet.litLabel.color : faintIcon}
                    strokeWidth={1.8}
                  />
                  <Text
                    numberOfLines={1}
                    maxFontSizeMultiplier={1.2}
                    style={[sheet.label, { color }, lit && sheet.litLabel]}
                  >
                    {t(label)}
                  </Text>
                </Tappable>
              </View>
            );
          })}
        </View>
      </View>
    </ModalLayer>
  );
}

/**
 * The grid's margin of -4 cancels the cells' outer padding of 4, so entries line up with the
 * header and stand 8 apart. That space is padding inside the cell because two cells of 50% plus a
 * gap would not fit into one row. The close button is 40 wide around an icon of 20, so its right
 * margin of -10 brings the icon itself to the edge of the content.
 */
const sheets = themed((c, pick) => ({
  layer: { justifyContent: "flex-end" },
  panel: {
    paddingTop: 8,
    borderTopWidth: 1,
    borderTopColor: c.borderSubtle,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
  },
  header: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "space-between",
    marginBottom: 8,
  },
  prototypeTitle: { ...text(16), fontWeight: "600" },
  shellTitle: { ...text(15), fontWeight: "600", lineHeight: 22.5 },
  close: {
    alignItems: "center",
    justifyContent: "center",
    width: 40,
    height: 40,
    marginRight: -10,
  },
  grid: { flexDirection: "row", flexWrap: "wrap", margin: -4 },
  cell: { width: "50%", padding: 4 },
  entry: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    height: 48,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 12,
  },
  litEntry: { borderColor: pick("rgba(139,108,48,0.4)", "#f0d6a6"), backgroundColor: c.pickedFill },
  label: { ...text(13.5), flexShrink: 1, lineHeight: 20.25 },
  litLabel: { color: c.pickedText, fontWeight: "600" },
}));
