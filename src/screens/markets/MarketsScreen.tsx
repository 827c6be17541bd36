import { View } from "react-native";
import { useTranslations } from "use-intl";
import { marketHref } from "../../bots/pageLinks";
import { CandlePanel } from "../../charts/candles/CandlePanel";
import { DayFigures } from "../../data/DayFigures";
import { MarketStatusChip } from "../../data/MarketStatusChip";
import { useDataValue } from "../../data/useData";
import { LIVE_SOURCE } from "../../market/marketState";
import { useLiveRegimes } from "../../market/regime/useLiveRegimes";
import { regimeOf } from "../../market/regime/useSymbolRegime";
import { CANONICAL_SYMBOLS, type CanonicalSymbol } from "../../market/symbols";
import { inAnyCase } from "../../platform/router/linkQuery";
import { type LinkedPage, useLinkedQuery } from "../../platform/router/useLinkedQuery";
import { DataSourceBadge } from "../../shell/DataSourceBadge";
import { usePublishPickedSymbol } from "../../shell/pickedSymbol";
import { alpha, HeldPlace, PageTitle, pageSheets, Tag, themed, useSheet } from "../../ui";
import { HeaderPrice } from "./HeaderPrice";
import { ManualTradePanel } from "./ManualTradePanel";
import { MarketDepthPanel } from "./MarketDepthPanel";
import { MeasuredRegime } from "./MeasuredRegime";
import { RegimeSummary } from "./RegimeSummary";
import { regimeLabel } from "./regimeLabel";
import { StrategyFit } from "./StrategyFit";
import { Watchlist } from "./Watchlist";

/** A link without a market keeps the one that is shown. */
const LINK: LinkedPage<{ symbol: CanonicalSymbol }> = {
  read: (query, before = { symbol: "XAUUSD" }) => {
    const symbol = inAnyCase(query.get("symbol"), CANONICAL_SYMBOLS);
    return symbol ? { symbol } : before;
  },
  write: ({ symbol }) => marketHref(symbol),
  asItCame: true,
};

/** One market in full, and all of them in a list. */
export function MarketsScreen() {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { view, show } = useLinkedQuery(LINK);
  const { symbol } = view;
  usePublishPickedSymbol(symbol);
  const regimes = useLiveRegimes();
  const regime = regimeOf(regimes, symbol);
  const isBrokerFeed = useDataValue((data) => data.marketState.source === LIVE_SOURCE);
  return (
    <View testID="markets-page" style={[page.content, sheet.page]}>
      <PageTitle style={sheet.spokenTitle}>{t("marketEnv.title")}</PageTitle>
      <View testID="market-detail-panel" style={sheet.detail}>
        <CandlePanel
          symbol={symbol}
          height={350}
          name="market-chart"
          inset={8}
          reserve={262}
          titleExtra={<Tag testID="market-header-regime">{regimeLabel(regime, t)}</Tag>}
          headerQuote={<HeaderPrice symbol={symbol} />}
          style={sheet.chart}
        />
        <DayFigures symbol={symbol} />
        <View style={page.rule} />
        <MeasuredRegime regime={regime} />
        <View style={page.rule} />
        <StrategyFit symbol={symbol} regime={regime} />
        <View style={page.rule} />
        <RegimeSummary symbol={symbol} regime={regime} />
      </View>
      <View testID="markets-status-row" style={sheet.status}>
        <MarketStatusChip symbol={symbol} />
        <DataSourceBadge domain="market" symbol={symbol} variant="border" />
      </View>
      {isBrokerFeed && (
        <>
          <MarketDepthPanel symbol={symbol} />
          <ManualTradePanel symbol={symbol} />
        </>
      )}
      <HeldPlace>
        <Watchlist
          activeSymbol={symbol}
          regimes={regimes}
          onSelect={(picked) => show({ symbol: picked })}
        />
      </HeldPlace>
    </View>
  );
}

const sheets = themed((c) => ({
  page: { gap: 12 },
  // A screen reader passes over what is fully see-through, but not over see-through letters.
  spokenTitle: {
    position: "absolute",
    width: 1,
    height: 1,
    overflow: "hidden",
    color: "transparent",
  },
  detail: { gap: 12 },
  chart: {
    padding: 16,
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 11,
    backgroundColor: alpha(c.bgElevated, 0.4),
  },
  status: { flexDirection: "row", flexWrap: "wrap", justifyContent: "flex-end", gap: 8 },
}));
