import { useState } from "react";
import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { StrategyBacktest } from "../../backtest/strategyBacktest";
import type { LoadState } from "../../backtest/useBacktestSummary";
import type { EngineId } from "../../bots/catalog";
import { pageSheets, SelectField, text, themed, useSheet } from "../../ui";
import { equityMarkets, firstEquityMarket } from "./equityMarkets";
import { TierCurves } from "./TierCurves";

interface StrategyEquityProps {
  engine: EngineId;
  backtest: LoadState<StrategyBacktest, "unavailable">;
}

/** What each preset of an engine would have earned over time, on a market that the user picks. */
export function StrategyEquity(props: StrategyEquityProps) {
  // A picked market holds for its engine only.
  return <EquityCard key={props.engine} {...props} />;
}

function EquityCard({ engine, backtest }: StrategyEquityProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const styles = useSheet(sheets);
  const [picked, pick] = useState<string>();
  const results = backtest.status === "ready" ? backtest.data : null;
  const markets = results ? equityMarkets(results, engine) : [];
  const market =
    markets.find((symbol) => symbol === picked) ?? (results && firstEquityMarket(results, engine));
  const note = backtest.status === "ready" ? "empty" : backtest.status;
  return (
    <View testID="strategy-equity" style={[page.card, styles.card]}>
      <View style={styles.head}>
        <View style={styles.titles}>
          <Text style={page.cardTitle}>{t("strategyFrame.equity.title")}</Text>
          <Text style={page.pageSubtitle}>{t("strategyFrame.equity.subtitle")}</Text>
        </View>
        {market && (
          <SelectField
            testID="strategy-equity-symbol"
            label={t("backtest.symbolLabel")}
            value={market}
            options={markets.map((symbol) => ({ value: symbol, label: symbol }))}
            onChange={pick}
            fitOptions
          />
        )}
      </View>
      {results && market ? (
        <TierCurves engine={engine} symbol={market} markets={results.markets[engine]} />
      ) : (
        <Text testID={`strategy-equity-${note}`} style={styles.note}>
          {t(`strategyFrame.equity.${note === "empty" ? "noMarkets" : note}`)}
        </Text>
      )}
    </View>
  );
}

const sheets = themed((c) => ({
  card: { gap: 16, padding: 16 },
  head: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-end", gap: 12 },
  titles: { flexGrow: 1, flexBasis: 220, gap: 4 },
  note: text(12, c.textSecondary),
}));
