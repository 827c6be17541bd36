import { Text, View } from "react-native";
import { useLocale } from "use-intl";
import { useDataValue } from "../data/useData";
import { LIVE_SOURCE } from "../market/marketState";
import { figures, text, themed, usePick, useSheet, useTokens } from "../ui";
import { alpha } from "../ui/alpha";
import { getMarketStatusPillLabel } from "./getMarketStatusPillLabel";

/** The state of the price feed, in the shell header. */
export function MarketStatusPill() {
  const styles = useSheet(sheets);
  const tokens = useTokens();
  const grey = usePick()("#747c86", "#969da8");
  const locale = useLocale();
  const { source, state, ageSec } = useDataValue((data) => data.marketState);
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
  const color = {
    simulated: tokens.brandPrimary,
    live: tokens.gain,
    closed: "#f59e0b",
    offline: grey,
    connecting: grey,
  }[status];
  const borderColor = color === grey ? tokens.borderSubtle : alpha(color, 0.25);
  return (
    <View
      testID="header-market-status-pill"
      style={[styles.pill, { borderColor, backgroundColor: alpha(color, 0.1) }]}
    >
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text numberOfLines={1} style={[styles.text, { color }]}>
        {text}
      </Text>
    </View>
  );
}

const sheets = themed(() => ({
  pill: {
    flexDirection: "row",
    flexShrink: 0,
    alignItems: "center",
    gap: 5,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 6,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  text: { ...text(11), ...figures, fontWeight: "600", lineHeight: 14 },
}));
