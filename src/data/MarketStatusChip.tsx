import { View } from "react-native";
import { useTranslations } from "use-intl";
import { feedCondition } from "../market/feedBadge";
import { Tag, themed, useSheet, useTokens } from "../ui";
import { useDataValue } from "./useData";

/** Says in a word whether a symbol can be traded now. */
export function MarketStatusChip({ symbol }: { symbol?: string }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { gain, loss, brandPrimary } = useTokens();
  const condition = useDataValue(({ marketState, getQuote }) =>
    feedCondition(marketState, symbol ? getQuote(symbol) : null),
  );
  if (condition === "connecting") {
    return <View testID="market-status-chip-skeleton" style={sheet.skeleton} />;
  }
  const isOpen = condition === "live";
  return (
    <Tag
      testID="market-status-chip"
      tone={{ live: gain, closed: brandPrimary, stale: brandPrimary, offline: loss }[condition]}
      dot
      lines={1}
    >
      {t(isOpen ? "home.hero.stats.marketOpen" : `market.${condition}`)}
    </Tag>
  );
}

const sheets = themed((c) => ({
  skeleton: { width: 80, height: 20, borderRadius: 4, backgroundColor: c.bgElevated },
}));
