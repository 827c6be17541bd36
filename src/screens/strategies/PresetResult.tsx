import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BacktestCard } from "../../backtest/BacktestCard";
import { backtestHref } from "../../backtest/backtestQuery";
import { presetIdOf } from "../../backtest/backtestRow";
import {
  formatBacktestReturn,
  formatTierDrawdown,
  formatTierReturn,
} from "../../backtest/figureTexts";
import type { TierSummary } from "../../backtest/strategyBacktest";
import { buildCreateBotHref } from "../../bots/createBotLink";
import type { EngineId, Tier } from "../../engine/catalog";
import { ArrowLink, pageSheets, returnTone, useSheet, useTokens } from "../../ui";
import { PresetWarning } from "./PresetWarning";
import { profitableText } from "./profitableText";

interface PresetResultProps {
  engine: EngineId;
  tier: Tier;
  /** Null while there is none. */
  summary: TierSummary | null;
}

export function PresetResult({ engine, tier, summary }: PresetResultProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const tokens = useTokens();
  const id = presetIdOf(engine, tier);
  const name = t(`strategy.preset.${tier}`);
  const best = summary?.best;
  return (
    <BacktestCard
      testID={`strategy-frame-tier-${id}`}
      title={name}
      end={
        <>
          <PresetWarning testID={`strategy-frame-high-dd-${id}`} summary={summary} />
          <Text style={[page.smallPrint, styles.timeframe]}>{summary?.timeframe}</Text>
        </>
      }
      figures={[
        [
          {
            label: t("strategyFrame.medianReturn"),
            value: formatTierReturn(summary),
            tone: tokens[returnTone(summary?.medianReturnPct)],
            size: 18,
          },
        ],
        [
          { label: t("strategyFrame.worstDd"), value: formatTierDrawdown(summary) },
          { label: t("strategyFrame.profitable"), value: profitableText(t, summary) },
        ],
        [
          {
            label: t("strategyFrame.bestSymbol"),
            value: best ? `${best.symbol} ${formatBacktestReturn(best.totalReturnPct)}` : "—",
          },
        ],
      ]}
    >
      <View style={styles.links}>
        <ArrowLink
          testID={`preset-highlight-${id}`}
          label={t("strategyCenter.usePreset")}
          accessibilityLabel={`${t("strategyCenter.usePreset")} · ${name}`}
          to={buildCreateBotHref({ strategy: engine, preset: tier })}
        />
        <ArrowLink
          label={t("strategyFrame.openBacktest")}
          accessibilityLabel={`${t("strategyFrame.openBacktest")} · ${name}`}
          to={backtestHref({ engine, tier, symbol: best?.symbol })}
        />
      </View>
    </BacktestCard>
  );
}

const styles = StyleSheet.create({
  timeframe: { marginLeft: "auto" },
  links: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", gap: 12 },
});
