import { Text, View } from "react-native";
import { useLocale, useTranslations } from "use-intl";
import { BACKTEST_PRESET_IDS } from "../../backtest/backtestRow";
import { formatBarTime } from "../../backtest/barTime";
import type { StrategyBacktestState } from "../../backtest/useStrategyBacktest";
import { go, Pairs, pageSheets, text, themed, useSheet } from "../../ui";
import { HomeSection } from "./HomeSection";
import { AwaitedPreset, PresetCard } from "./PresetCard";
import { rankPresets } from "./rankPresets";

const PRESETS_SHOWN = 4;

/** The official presets that did best in the daily backtest. */
export function OverviewTopPresets({ backtest }: { backtest: StrategyBacktestState }) {
  const t = useTranslations();
  const locale = useLocale();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const data = backtest.status === "ready" ? backtest.data : null;
  const presets = rankPresets(data, PRESETS_SHOWN);

  const isLoading = backtest.status === "loading";
  const subtitle =
    data && data.days !== null
      ? t("overview.presets.subtitle", { symbols: data.symbols, days: data.days })
      : null;
  const updated = data?.generatedAtUtc
    ? t("backtest.updated", { time: formatBarTime(data.generatedAtUtc, "utc", locale).text })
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
        <View testID="hv2-top-presets-unavailable" style={[page.card, sheet.state]}>
          <Text style={sheet.stateText}>
            {t(data ? "overview.presets.empty" : "strategyFrame.unavailable")}
          </Text>
        </View>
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
      <View style={sheet.notes}>
        {data?.sample && (
          <Text testID="hv2-top-presets-sample" style={sheet.note}>
            {t("strategyFrame.sample")}
          </Text>
        )}
        {data?.stale && <Text style={[sheet.note, sheet.warning]}>{t("backtest.stale")}</Text>}
        {(isLoading || updated) && <Text style={sheet.note}>{updated}</Text>}
        <Text style={sheet.note}>{t("strategyFrame.disclaimer")}</Text>
      </View>
    </HomeSection>
  );
}

const sheets = themed((c) => ({
  state: { alignItems: "center", justifyContent: "center", padding: 20 },
  stateText: { ...text(12, c.textSecondary), lineHeight: 20, textAlign: "center" },
  notes: { gap: 4 },
  note: { ...text(10, c.textSecondary), minHeight: 16, lineHeight: 16 },
  warning: { color: c.red },
}));
