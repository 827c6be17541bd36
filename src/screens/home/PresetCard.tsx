import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { backtestHref } from "../../backtest/backtestQuery";
import { presetIdOf } from "../../backtest/backtestRow";
import { presetName } from "../../backtest/boards/boardTexts";
import { buildCreateBotHref } from "../../bots/createBotLink";
import { Btn, go, pageSheets, sentence, themed, useSheet } from "../../ui";
import { formatSignedPct } from "../../ui/format";
import { EngineHead } from "./EngineHead";
import { MoreLink } from "./MoreLink";
import { PresetStats } from "./PresetStats";
import type { RankedPreset } from "./rankPresets";
import { ToneTag } from "./ToneTag";

interface PresetCardProps {
  preset: RankedPreset;
  rank: number;
}

export function PresetCard({ preset: { engine, tier, summary, best }, rank }: PresetCardProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { profitable, symbols, timeframe } = summary;
  const id = presetIdOf(engine, tier);
  const name = presetName(t, engine, tier);
  return (
    <View testID={`hv2-top-preset-${id}`} style={[page.card, sheet.card]}>
      <EngineHead
        engine={engine}
        tag={
          <ToneTag tone="gold" size={10}>
            {t("overview.presets.rank", { rank })}
          </ToneTag>
        }
      />
      <Text style={sheet.line}>
        {[t(`strategy.preset.${tier}`), timeframe].filter(Boolean).join(" · ")}
      </Text>
      <PresetStats summary={summary} returnTestID={`hv2-top-preset-ret-${id}`} />
      <View>
        <Text style={sheet.line}>
          {t("overview.presets.profitable", { count: profitable, total: symbols })}
        </Text>
        <Text style={sheet.line}>
          {t("overview.presets.best", {
            symbol: best.symbol,
            value: formatSignedPct(best.totalReturnPct, 1),
          })}
        </Text>
      </View>
      <View style={sheet.actions}>
        <Btn
          wide
          kind="outline"
          role="link"
          size={12}
          label={t("overview.presets.create")}
          accessibilityLabel={`${t("overview.presets.create")} · ${name}`}
          onPress={() =>
            go(buildCreateBotHref({ strategy: engine, preset: tier, symbol: best.symbol }))
          }
          style={sheet.create}
          testID={`hv2-top-preset-create-${id}`}
        />
        <MoreLink
          look="grey"
          label={t("overview.presets.open")}
          accessibilityLabel={`${t("overview.presets.open")} · ${name}`}
          onPress={() => go(backtestHref({ engine, tier, symbol: best.symbol }))}
        />
      </View>
    </View>
  );
}

/** Keeps a card's place while it is awaited. */
export function AwaitedPreset() {
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  return <View style={[page.card, sheet.card]} />;
}

const sheets = themed((c) => ({
  card: { gap: 8, minHeight: 250, padding: 11 },
  line: sentence(10, c.textSecondary),
  actions: { gap: 14, marginTop: "auto" },
  create: { height: 35 },
}));
