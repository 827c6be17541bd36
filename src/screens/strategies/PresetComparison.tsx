import { StyleSheet, View } from "react-native";
import { useTranslations } from "use-intl";
import { presetIdOf } from "../../backtest/backtestRow";
import { formatTierDrawdown, formatTierReturn } from "../../backtest/figureTexts";
import { type StrategyBacktest, tierSummary } from "../../backtest/strategyBacktest";
import { buildCreateBotHref } from "../../bots/createBotLink";
import { ENGINE_IDS, TIERS } from "../../engine/catalog";
import type { Answer } from "../../platform/requests/askAgain";
import { ArrowLink, AutoTable, Card, returnTone, TableText, useTokens } from "../../ui";
import { PresetWarning } from "./PresetWarning";
import { profitableText } from "./profitableText";

/** Every official preset in one table. */
export function PresetComparison({ backtest }: { backtest: Answer<StrategyBacktest> }) {
  const t = useTranslations();
  const tokens = useTokens();
  const presets = ENGINE_IDS.flatMap((engine) => TIERS.map((tier) => ({ engine, tier })));
  return (
    <Card
      title={t("strategyCenter.comparisonTitle")}
      subtitle={
        // Empty lines keep its place.
        backtest === undefined
          ? "\n "
          : backtest?.days != null &&
            t("strategyFrame.tableNote", { symbols: backtest.symbols, days: backtest.days })
      }
    >
      <AutoTable
        pinned={[0, 1]}
        columns={[
          { head: t("strategyCenter.engineCol") },
          { head: t("strategyCenter.presetColTier") },
          { head: t("strategyFrame.medianReturn"), right: true },
          { head: t("strategyFrame.worstDd"), right: true },
          { head: t("strategyFrame.profitable"), right: true },
          { head: t("strategyCenter.actionCol"), right: true },
        ]}
        rows={presets.map(({ engine, tier }) => {
          const id = presetIdOf(engine, tier);
          const href = buildCreateBotHref({ strategy: engine, preset: tier });
          const summary = tierSummary(backtest, engine, tier);
          return {
            key: id,
            testID: `preset-card-${id}`,
            to: href,
            hint: t("strategyCenter.usePreset"),
            cells: [
              t(`strategy.${engine}.shortName`),
              <View key="tier" style={styles.tier}>
                <TableText tone={tokens.brandPrimary}>{t(`strategy.preset.${tier}`)}</TableText>
                <PresetWarning testID={`preset-high-drawdown-${id}`} summary={summary} />
              </View>,
              <TableText
                key="return"
                testID="preset-roi-readout"
                tone={tokens[returnTone(summary?.medianReturnPct)]}
              >
                {formatTierReturn(summary)}
              </TableText>,
              <TableText key="drawdown" testID="preset-dd-readout">
                {formatTierDrawdown(summary)}
              </TableText>,
              <TableText key="profitable" testID="preset-profitable-readout">
                {profitableText(t, summary)}
              </TableText>,
              <ArrowLink inRow key="use" label={t("strategyCenter.usePreset")} to={href} />,
            ],
          };
        })}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  /** One above the other, so that a phone shows a figure beside them. */
  tier: { alignItems: "flex-start", gap: 2 },
});
