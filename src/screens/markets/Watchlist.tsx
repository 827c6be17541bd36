import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { LiveRegimesState } from "../../market/regime/createRegimePoll";
import { regimeOf } from "../../market/regime/useSymbolRegime";
import { CANONICAL_SYMBOLS, type CanonicalSymbol } from "../../market/symbols";
import { type FavouriteList, useFavourites } from "../../platform/stores/useFavourites";
import { alpha, pageSheets, SiteTable, themed, useSheet } from "../../ui";
import { PanelHead } from "./PanelHead";
import { regimeLabel } from "./regimeLabel";
import { WatchedChange } from "./WatchedChange";
import { WatchedName } from "./WatchedName";
import { WatchedPrice } from "./WatchedPrice";

const FAVOURITE_SYMBOLS: FavouriteList<CanonicalSymbol> = {
  key: "halvoquin_markets_favourites_v1",
  earlierKey: "halvoquin.markets.favourites.v1",
  allowed: CANONICAL_SYMBOLS,
};

interface WatchlistProps {
  /** The one that the page shows. */
  activeSymbol: CanonicalSymbol;
  regimes: LiveRegimesState;
  onSelect(symbol: CanonicalSymbol): void;
}

/** Every symbol with its price, to be starred or shown by the page. */
export function Watchlist({ activeSymbol, regimes, onSelect }: WatchlistProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { favourites, toggle } = useFavourites(FAVOURITE_SYMBOLS);
  return (
    <View style={page.panel}>
      <PanelHead title={t("markets.watchlist")} note={`${CANONICAL_SYMBOLS.length}`} />
      <SiteTable
        head={[
          {
            style: sheet.cell,
            content: <Text style={page.tableHead}>{t("markets.colSymbol")}</Text>,
          },
          {
            align: "right",
            style: sheet.cell,
            content: <Text style={page.tableHead}>{t("common.price")}</Text>,
          },
          {
            align: "right",
            style: sheet.cell,
            content: (
              <>
                <Text style={[page.tableHead, sheet.right]}>{t("markets.colChange24h")}</Text>
                <Text style={[page.tableHead, sheet.subhead]}>
                  {t("home.hero.stats.volatility")}
                </Text>
              </>
            ),
          },
        ]}
        rows={CANONICAL_SYMBOLS.map((symbol) => ({
          key: symbol,
          testID: `market-row-${symbol}`,
          selected: symbol === activeSymbol,
          onPress: () => onSelect(symbol),
          style: [sheet.row, symbol === activeSymbol && sheet.selected],
          cells: [
            {
              style: sheet.cell,
              content: (
                <WatchedName
                  symbol={symbol}
                  regime={regimeLabel(regimeOf(regimes, symbol), t)}
                  selected={symbol === activeSymbol}
                  favourite={favourites.includes(symbol)}
                  onToggleStar={() => toggle(symbol)}
                />
              ),
            },
            { align: "right", style: sheet.cell, content: <WatchedPrice symbol={symbol} /> },
            { align: "right", style: sheet.cell, content: <WatchedChange symbol={symbol} /> },
          ],
        }))}
      />
    </View>
  );
}

const sheets = themed((c) => ({
  cell: { paddingVertical: 10 },
  row: { borderTopWidth: 1, borderColor: c.rowLine },
  selected: { backgroundColor: alpha(c.brandPrimary, 0.06) },
  right: { textAlign: "right" },
  subhead: { fontSize: 10, textAlign: "right" },
}));
