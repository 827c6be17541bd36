import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { type DataContext, useDataValue } from "../data/useData";
import { feedBadge } from "../market/feedBadge";
import { text, themed, useSheet, useTokens } from "../ui";
import { alpha } from "../ui/alpha";
import type { ThemeTokens } from "../ui/colors";
import { type BadgeSays, badgeText } from "./badgeText";

/**
 * How much of the badge takes the colour of what it says, beside its dot: everything ("default"),
 * border and text of any feed state ("quiet"), both of a live feed alone ("live"), or only a live
 * feed's border ("border"). The last two keep to one line.
 */
type BadgeVariant = "default" | "quiet" | "live" | "border";

interface DataSourceBadgeProps {
  /** What the figures beside the badge are. */
  domain?: "trading" | "market" | "backtest";
  /** Narrows the badge from the whole price feed to one symbol. */
  symbol?: string;
  variant?: BadgeVariant;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Tells where the figures beside it come from and, for market figures, how fresh they are. */
export function DataSourceBadge({
  domain = "trading",
  symbol,
  variant = "default",
  style,
  textStyle,
}: DataSourceBadgeProps) {
  const t = useTranslations();
  const locale = useLocale();
  const styles = useSheet(sheets);
  const read = ({ marketState, quotes }: DataContext) => {
    const feed = feedBadge(marketState, quotes, symbol);
    const says = feed.says === "unavailable" || domain === "market" ? feed.says : domain;
    return { says, label: badgeText(says, feed.sinceUtc, t, locale) };
  };
  const says = useDataValue((data) => read(data).says);
  // Made anew with the data, since a time gets its weekday once the day is over.
  const label = useDataValue((data) => read(data).label);
  const filled = variant === "default";
  const { tone, box, text } = badgePaint(says, variant, useTokens());
  return (
    <View
      testID={says === "unavailable" ? "symbol-unavailable-badge" : "data-source-badge"}
      style={[filled ? styles.filledBox : styles.box, box, style]}
    >
      <View style={[styles.dot, { backgroundColor: tone }]} />
      <Text
        numberOfLines={variant === "live" || variant === "border" ? 1 : undefined}
        style={[filled ? styles.filledText : styles.text, text, textStyle]}
      >
        {label}
      </Text>
    </View>
  );
}

const AMBER = "#f59e0b";

/** The dot's colour, and what of it the box and the text take. */
function badgePaint(says: BadgeSays, variant: BadgeVariant, tokens: ThemeTokens) {
  const tone = {
    live: tokens.gain,
    closed: AMBER,
    offline: AMBER,
    stale: AMBER,
    unavailable: AMBER,
    trading: tokens.brandPrimary,
    connecting: tokens.textMuted,
    backtest: tokens.textMuted,
  }[says];
  if (variant === "default") {
    const grey = tone === tokens.textMuted;
    const borderColor = grey ? tokens.borderSubtle : alpha(tone, says === "trading" ? 0.2 : 0.25);
    return {
      tone,
      box: { backgroundColor: alpha(tone, 0.1), borderColor },
      text: { color: says === "backtest" ? tokens.textSecondary : tone },
    };
  }
  const coloured = variant === "quiet" ? ["live", "closed", "offline", "stale"] : ["live"];
  if (!coloured.includes(says)) return { tone };
  return {
    tone,
    box: { borderColor: alpha(tone, 0.3) },
    text: variant !== "border" && { color: tone },
  };
}

const sheets = themed((c) => {
  const box = {
    flexDirection: "row",
    alignItems: "center",
    flexShrink: 1,
    borderWidth: 1,
  } as const;
  return {
    filledBox: { ...box, gap: 4, paddingVertical: 2, paddingHorizontal: 6, borderRadius: 4 },
    filledText: {
      ...text(10),
      flexShrink: 1,
      fontWeight: "600",
      letterSpacing: -0.25,
      textTransform: "uppercase",
    },
    box: {
      ...box,
      gap: 6,
      paddingVertical: 3,
      paddingHorizontal: 8,
      borderColor: c.borderSubtle,
      borderRadius: 6,
      backgroundColor: c.bgElevated,
    },
    text: { ...text(11, c.textSecondary, "500"), flexShrink: 1 },
    dot: { flexShrink: 0, width: 6, height: 6, borderRadius: 3 },
  };
});
