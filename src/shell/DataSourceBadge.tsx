import { type StyleProp, StyleSheet, type TextStyle } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { type DataContext, useDataValue } from "../data/useData";
import { feedBadge } from "../market/feedBadge";
import { alpha, Tag, type ThemeTokens, tint, useTokens } from "../ui";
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
  textStyle?: StyleProp<TextStyle>;
}

/** Tells where the figures beside it come from and, for market figures, how fresh they are. */
export function DataSourceBadge({
  domain = "trading",
  symbol,
  variant = "default",
  textStyle,
}: DataSourceBadgeProps) {
  const t = useTranslations();
  const locale = useLocale();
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
    <Tag
      testID={says === "unavailable" ? "symbol-unavailable-badge" : "data-source-badge"}
      dot={tone}
      lines={variant === "live" || variant === "border" ? 1 : undefined}
      style={[filled && styles.filledBox, box]}
      textStyle={[filled && styles.filledText, text, textStyle]}
    >
      {label}
    </Tag>
  );
}

/** The dot's colour, and what of it the box and the text take. */
function badgePaint(says: BadgeSays, variant: BadgeVariant, tokens: ThemeTokens) {
  const tone = {
    live: tokens.gain,
    closed: tokens.brandPrimary,
    offline: tokens.brandPrimary,
    stale: tokens.brandPrimary,
    unavailable: tokens.brandPrimary,
    trading: tokens.brandPrimary,
    connecting: tokens.textMuted,
    backtest: tokens.textMuted,
  }[says];
  if (variant === "default") {
    const grey = tone === tokens.textMuted;
    return {
      tone,
      box: [
        tint(tone, says === "trading" ? 0.2 : 0.25),
        grey && { borderColor: tokens.borderSubtle },
      ],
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

const styles = StyleSheet.create({
  filledBox: { gap: 4, paddingVertical: 2, paddingHorizontal: 6, borderRadius: 4 },
  filledText: { fontSize: 10, fontWeight: "700", letterSpacing: -0.25, textTransform: "uppercase" },
});
