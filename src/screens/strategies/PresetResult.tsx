import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { presetIdOf } from "../../backtest/backtestRow";
import { STRATEGY_BACKTEST_SOURCE } from "../../backtest/datasets";
import {
  formatBacktestReturn,
  formatTierDrawdown,
  formatTierReturn,
} from "../../backtest/figureTexts";
import { signedTone } from "../../backtest/signedTone";
import type { TierSummary } from "../../backtest/strategyBacktest";
import type { EngineId, Tier } from "../../bots/catalog";
import { buildCreateBotHref } from "../../bots/create/createBotLink";
import { withQuery } from "../../platform/linkQuery";
import { ArrowLink, Figure, pageSheets, useSheet, useTokens } from "../../ui";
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
  const best = summary?.best;
  return (
    <View testID={`strategy-frame-tier-${id}`} style={[page.outline, styles.card]}>
      <View style={[styles.row, styles.head]}>
        <Text style={page.boxTitle}>{t(`strategy.preset.${tier}`)}</Text>
        <PresetWarning testID={`strategy-frame-high-dd-${id}`} summary={summary} />
        <Text style={[page.smallPrint, styles.timeframe]}>{summary?.timeframe}</Text>
      </View>
      <View style={styles.row}>
        <Figure
          label={t("strategyFrame.medianReturn")}
          value={formatTierReturn(summary)}
          tone={tokens[signedTone(summary?.medianReturnPct)]}
        />
      </View>
      <View style={styles.row}>
        <Figure label={t("strategyFrame.worstDd")} value={formatTierDrawdown(summary)} size={14} />
        <Figure
          label={t("strategyFrame.profitable")}
          value={profitableText(t, summary)}
          size={14}
        />
      </View>
      <View style={styles.row}>
        <Figure
          label={t("strategyFrame.bestSymbol")}
          value={best ? `${best.symbol} ${formatBacktestReturn(best.totalReturnPct)}` : "—"}
          size={14}
        />
      </View>
      <View style={styles.links}>
        <ArrowLink
          testID={`preset-highlight-${id}`}
          label={t("strategyCenter.usePreset")}
          to={buildCreateBotHref({ strategy: engine, preset: tier })}
        />
        <ArrowLink
          label={t("strategyFrame.openBacktest")}
          to={withQuery("/backtest", {
            source: STRATEGY_BACKTEST_SOURCE,
            engine,
            preset: tier,
            symbol: best?.symbol,
          })}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: 12 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  /** As high as the warning that may stand in it. */
  head: { flexWrap: "wrap", minHeight: 22 },
  timeframe: { marginLeft: "auto" },
  links: { flexDirection: "row", justifyContent: "space-between", gap: 12 },
});
