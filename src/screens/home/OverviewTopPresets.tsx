import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BACKTEST_PRESET_IDS } from "../../backtest/backtestRow";
import { STRATEGY_BACKTEST_SOURCE, sourceName } from "../../backtest/datasets";
import type { StrategyBacktest } from "../../backtest/strategyBacktest";
import type { Answer } from "../../platform/requests/askAgain";
import { go, Pairs, StatePanel, useSheet } from "../../ui";
import { FiguresOrigin } from "./FiguresOrigin";
import { HomeSection } from "./HomeSection";
import { homeSheets } from "./homeSheets";
import { AwaitedPreset, PresetCard } from "./PresetCard";
import { rankPresets } from "./rankPresets";

const PRESETS_SHOWN = 4;

/** The official presets that did best in the daily backtest. */
export function OverviewTopPresets({ backtest }: { backtest: Answer<StrategyBacktest> }) {
  const t = useTranslations();
  const home = useSheet(homeSheets);
  const presets = backtest ? rankPresets(backtest, PRESETS_SHOWN) : [];

  const isLoading = backtest === undefined;
  const subtitle =
    backtest && backtest.days !== null
      ? t("overview.presets.subtitle", { symbols: backtest.symbols, days: backtest.days })
      : null;

  function body() {
    if (isLoading) {
      return (
        <Pairs>
          <AwaitedPreset />
          <AwaitedPreset />
          <AwaitedPreset />
          <AwaitedPreset />
        </Pairs>
      );
    }
    if (presets.length === 0) {
      return (
        <StatePanel
          testID="hv2-top-presets-unavailable"
          note={t(backtest ? "overview.presets.empty" : "strategyFrame.unavailable")}
        />
      );
    }
    return (
      <Pairs testID="hv2-top-presets-grid">
        {presets.map((preset, index) => (
          <PresetCard key={preset.engine + preset.tier} preset={preset} rank={index + 1} />
        ))}
      </Pairs>
    );
  }

  return (
    <HomeSection
      testID="hv2-top-presets"
      title={t("overview.presets.title")}
      more={{
        label: t("overview.presets.viewAll", { count: BACKTEST_PRESET_IDS.length }),
        onPress: () => go("/strategies"),
      }}
      subtitle={isLoading ? t("strategyFrame.loading") : subtitle}
    >
      {body()}
      <View style={styles.notes}>
        {backtest?.sample && (
          <Text testID="hv2-top-presets-sample" style={home.smallPrint}>
            {t("strategyFrame.sample")}
          </Text>
        )}
        {backtest !== null && (
          <FiguresOrigin
            warningFirst
            testID="hv2-top-presets-origin"
            source={sourceName(t, STRATEGY_BACKTEST_SOURCE)}
            list={backtest}
          />
        )}
        <Text style={home.smallPrint}>{t("strategyFrame.disclaimer")}</Text>
      </View>
    </HomeSection>
  );
}

const styles = StyleSheet.create({ notes: { gap: 4 } });
