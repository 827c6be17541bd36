import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { formatTierReturn } from "../../backtest/figureTexts";
import { signedTone } from "../../backtest/signedTone";
import { type StrategyBacktest, tierSummary } from "../../backtest/strategyBacktest";
import { ENGINE_IDS, type EngineId } from "../../bots/catalog";
import {
  EngineIcon,
  figures as equalWidth,
  Pairs,
  pageSheets,
  Tappable,
  text,
  themed,
  tint,
  useSheet,
  useTokens,
} from "../../ui";

interface EngineCardsProps {
  shown: EngineId;
  onShow(engine: EngineId): void;
  /** Null while there are none. */
  figures: StrategyBacktest | null;
}

/** The engines to choose from, two to a row. */
export function EngineCards({ shown, onShow, figures }: EngineCardsProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  return (
    <View accessibilityLabel={t("strategyCenter.enginesTitle")} style={sheet.engines}>
      <Text accessibilityRole="header" style={page.sectionTitle}>
        {t("strategyCenter.enginesTitle")}
      </Text>
      <Pairs gap={8}>
        {ENGINE_IDS.map((engine) => {
          const summary = tierSummary(figures, engine, "balanced");
          return (
            <Tappable
              key={engine}
              testID={`engine-card-${engine}`}
              accessibilityRole="button"
              aria-selected={engine === shown}
              onPress={() => onShow(engine)}
              style={[page.card, sheet.card, engine === shown && sheet.shown]}
            >
              <EngineIcon engine={engine} size={28} strokeWidth={1.8} color={tokens.brandPrimary} />
              <Text numberOfLines={1} style={sheet.name}>
                {t(`strategy.${engine}.name`)}
              </Text>
              <Text testID={`engine-return-${engine}`} style={sheet.detail}>
                {`${t("strategyFrame.cardReturn")} \n`}
                <Text
                  style={[sheet.earned, { color: tokens[signedTone(summary?.medianReturnPct)] }]}
                >
                  {formatTierReturn(summary)}
                </Text>
              </Text>
            </Tappable>
          );
        })}
      </Pairs>
    </View>
  );
}

const sheets = themed((c) => ({
  engines: { gap: 8 },
  card: { flexGrow: 1, gap: 6, padding: 12 },
  shown: { ...tint(c.brandPrimary), borderColor: c.brandPrimary },
  name: text(14, c.textPrimary, "600"),
  detail: { ...text(11, c.textSecondary), lineHeight: 16 },
  earned: { ...text(13, undefined, "600"), ...equalWidth },
}));
