import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatBacktestPct } from "../../backtest/figureTexts";
import { type StrategyBacktest, tierSummary } from "../../backtest/strategyBacktest";
import { type EngineId, strategyCatalog } from "../../bots/catalog";
import { FAVOURITE_ENGINES, useFavourites } from "../../market/useFavourites";
import {
  EngineIcon,
  FavouriteStar,
  Figure,
  pageSheets,
  Tag,
  text,
  themed,
  useSheet,
  useTokens,
} from "../../ui";

interface EngineDetailsProps {
  engine: EngineId;
  /** Null while there are none. */
  figures: StrategyBacktest | null;
}

/** What an engine is for, and how often it trades and wins. */
export function EngineDetails({ engine, figures }: EngineDetailsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  const { favourites, toggle } = useFavourites(FAVOURITE_ENGINES);
  const isFavourite = favourites.includes(engine);
  const bestRegimes = strategyCatalog().find(({ id }) => id === engine)?.bestRegimes ?? [];
  const regimes = bestRegimes.map((regime) => t(`marketEnv.${regime}`));
  const summary = tierSummary(figures, engine, "balanced");
  const trades = summary?.medianTrades ?? null;
  const days = figures?.days ?? null;
  return (
    <View style={[page.card, sheet.card]}>
      <View style={sheet.head}>
        <EngineIcon engine={engine} size={32} strokeWidth={1.8} color={brandPrimary} />
        <Text accessibilityRole="header" style={sheet.name}>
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
      <View style={sheet.regimes}>
        {regimes.slice(0, 3).map((regime) => (
          <Tag key={regime} tone={brandPrimary}>
            {regime}
          </Tag>
        ))}
      </View>
      <View style={sheet.stats}>
        <Figure
          label={t("strategyCenter.bestRegimes")}
          value={regimes.join(" · ")}
          size={13}
          style={sheet.stat}
        />
        <Figure
          label={t("strategyFrame.statTrades")}
          value={
            trades === null || days === null
              ? "—"
              : t("strategyFrame.statTradesValue", { count: Math.round(trades), days })
          }
          size={13}
          style={sheet.stat}
          testID="strategy-stat-trades"
        />
        <Figure
          label={t("strategyFrame.statWinRate")}
          value={formatBacktestPct(summary?.medianWinRatePct)}
          size={13}
          style={sheet.stat}
          testID="strategy-stat-winrate"
        />
      </View>
      {engine === "grid" && (
        <Text testID="strategy-grid-win-note" style={page.note}>
          {t("strategyFrame.gridWinNote")}
        </Text>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  card: { gap: 12, padding: 16 },
  head: { flexDirection: "row", alignItems: "center", gap: 12 },
  name: { ...text(18, c.textPrimary, "600"), flexShrink: 1 },
  regimes: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
  stats: {
    flexDirection: "row",
    flexWrap: "wrap",
    gap: 12,
    paddingTop: 12,
    borderTopWidth: 1,
    borderColor: c.borderSubtle,
  },
  stat: { flexBasis: "100%" },
}));
