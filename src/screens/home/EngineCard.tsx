import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { type StrategyBacktest, tierSummary } from "../../backtest/strategyBacktest";
import { strategyHref } from "../../bots/pageLinks";
import type { EngineId } from "../../engine/catalog";
import { CANONICAL_SYMBOLS } from "../../market/symbols";
import type { Answer } from "../../platform/requests/askAgain";
import { Btn, EmptyBox, go, pageSheets, RoomFor, text, themed, useSheet } from "../../ui";
import { EngineHead } from "./EngineHead";
import { PresetStats } from "./PresetStats";
import { presetReturns } from "./presetReturns";
import { ReturnBars } from "./ReturnBars";
import { ToneTag } from "./ToneTag";

/** The preset that stands for its engine. */
const HOME_TIER = "balanced";

const CHART_HEIGHT = 65;

interface EngineCardProps {
  engine: EngineId;
  /** How well it suits the market now, 0 to 100. */
  score: number | null;
  backtest: Answer<StrategyBacktest>;
}

export function EngineCard({ engine, score, backtest }: EngineCardProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const summary = tierSummary(backtest, engine, HOME_TIER);
  const returns = backtest ? presetReturns(backtest, engine, HOME_TIER) : [];
  const caption = (count: number) => (
    <Text style={sheet.caption}>{t("overview.strategies.chartCaption", { count })}</Text>
  );
  return (
    <View testID={`hv2-strategy-card-${engine}`} style={[page.card, sheet.card]}>
      <EngineHead
        engine={engine}
        tag={
          score !== null && (
            <ToneTag testID={`hv2-strategy-fit-${engine}`} tone="green" size={10}>
              {t("overview.fit.tag", { score })}
            </ToneTag>
          )
        }
      />
      <Text style={sheet.market}>{t(`strategy.${engine}.market`)}</Text>
      <View style={sheet.chart}>
        {returns.length > 0 ? (
          <ReturnBars points={returns} />
        ) : (
          backtest !== undefined && (
            <EmptyBox height={CHART_HEIGHT}>{t("strategyFrame.unavailable")}</EmptyBox>
          )
        )}
      </View>
      <RoomFor others={caption(CANONICAL_SYMBOLS.length)}>
        {returns.length > 0 && caption(returns.length)}
      </RoomFor>
      <PresetStats summary={summary} returnTestID={`hv2-strategy-ret-${engine}`} />
      <Btn
        wide
        kind="outline"
        role="link"
        size={12}
        label={t("homeV2.strategyDetailCta")}
        accessibilityLabel={t(`strategy.${engine}.name`)}
        onPress={() => go(strategyHref(engine))}
        style={sheet.details}
        testID={`hv2-strategy-detail-${engine}`}
      />
    </View>
  );
}

const sheets = themed((c) => ({
  card: { flexGrow: 1, gap: 8, padding: 11 },
  market: text(10, c.textSecondary),
  chart: { height: CHART_HEIGHT },
  caption: { ...text(11, c.textSecondary), lineHeight: 14, textAlign: "center" },
  details: { height: 35 },
}));
