import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatBacktestPct } from "../../backtest/figureTexts";
import { type StrategyBacktest, tierSummary } from "../../backtest/strategyBacktest";
import { ENGINE_IDS, type EngineId, strategyCatalog } from "../../engine/catalog";
import type { Answer } from "../../platform/requests/askAgain";
import { type FavouriteList, useFavourites } from "../../platform/stores/useFavourites";
import {
  Card,
  EngineIcon,
  FavouriteStar,
  Figure,
  pageSheets,
  Tag,
  useSheet,
  useTokens,
} from "../../ui";

const FAVOURITE_ENGINES: FavouriteList<EngineId> = {
  key: "halvoquin_strategies_favourites_v1",
  allowed: ENGINE_IDS,
};

interface EngineDetailsProps {
  engine: EngineId;
  backtest: Answer<StrategyBacktest>;
}

/** What an engine is for, and how often it trades and wins. */
export function EngineDetails({ engine, backtest }: EngineDetailsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  const { favourites, toggle } = useFavourites(FAVOURITE_ENGINES);
  const isFavourite = favourites.includes(engine);
  const bestRegimes = strategyCatalog().find(({ id }) => id === engine)?.bestRegimes ?? [];
  const regimes = bestRegimes.map((regime) => t(`marketEnv.${regime}`));
  const summary = tierSummary(backtest, engine, "balanced");
  const trades = summary?.medianTrades ?? null;
  const days = backtest?.days ?? null;
  return (
    <Card>
      <View style={styles.head}>
        <EngineIcon id={engine} size={32} color={brandPrimary} />
        <Text accessibilityRole="header" style={[page.cardTitle, styles.name]}>
          {t(`strategy.${engine}.name`)}
        </Text>
        <FavouriteStar
          testID={`strategy-favourite-${engine}`}
          size={19}
          selected={isFavourite}
          onPress={() => toggle(engine)}
          label={t("strategyCenter.favourite")}
          hint={t(isFavourite ? "strategyCenter.unfavourite" : "strategyCenter.favourite")}
        />
      </View>
      <Text style={page.note}>{t(`strategy.${engine}.desc`)}</Text>
      <View style={styles.regimes}>
        {regimes.slice(0, 3).map((regime) => (
          <Tag key={regime} tone={brandPrimary}>
            {regime}
          </Tag>
        ))}
      </View>
      <View style={page.rule} />
      <Figure label={t("strategyCenter.bestRegimes")} value={regimes.join(" · ")} size={13} />
      <Figure
        label={t("strategyFrame.statTrades")}
        value={
          trades === null || days === null
            ? "—"
            : t("strategyFrame.statTradesValue", { count: Math.round(trades), days })
        }
        size={13}
        testID="strategy-stat-trades"
      />
      <Figure
        label={t("strategyFrame.statWinRate")}
        value={formatBacktestPct(summary?.medianWinRatePct)}
        size={13}
        testID="strategy-stat-winrate"
      />
      {engine === "grid" && (
        <Text testID="strategy-grid-win-note" style={page.note}>
          {t("strategyFrame.gridWinNote")}
        </Text>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { flexShrink: 1 },
  regimes: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
});
