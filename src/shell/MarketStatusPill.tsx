/*
 * Turns the market state and the number of quotes at hand into a short label with a colour. The
 * wording and the status come from getMarketStatusPillLabel; the status then picks the tone here.
 */
import { StyleSheet } from "react-native";
import { useLocale } from "use-intl";
import { useDataValue } from "../data/useData";
import { LIVE_SOURCE } from "../market/marketState";
import { figures, Tag, useColors } from "../ui";
import { getMarketStatusPillLabel } from "./getMarketStatusPillLabel";

/** The state of the price feed, in the shell header. */
export function MarketStatusPill() {
  const { brandPrimary, gain, idle, borderSubtle } = useColors();
  const locale = useLocale();
  const { source, state, ageSec } = useDataValue((data) => data.marketState);
  // Entries that are null don't count: three quotes with one null give 2. The selector returns a
  // plain number, which compares by value, unlike a freshly filtered array.
  const quotesCount = useDataValue(
    (data) => Object.values(data.quotes).filter((quote) => quote !== null).length,
  );
  const { text, status } = getMarketStatusPillLabel({
    isLive: source === LIVE_SOURCE,
    state,
    quotesCount,
    newestQuoteAgeSec: ageSec,
    locale,
  });
  // closed shares its colour with simulated, and offline with connecting, so colour alone doesn't
  // tell these apart.
  const color = {
    simulated: brandPrimary,
    live: gain,
    closed: brandPrimary,
    offline: idle,
    connecting: idle,
  }[status];
  return (
    <Tag
      testID="header-market-status-pill"
      tone={color}
      dot
      lines={1}
      style={[styles.pill, color === idle && { borderColor: borderSubtle }]}
      textStyle={styles.text}
    >
      {text}
    </Tag>
  );
}

const styles = StyleSheet.create({
  pill: { gap: 4, paddingVertical: 4, paddingHorizontal: 6 },
  text: { ...figures, fontWeight: "700", lineHeight: 14 },
});
