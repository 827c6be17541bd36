import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BalancedReturn } from "../../backtest/BalancedReturn";
import { type StrategyBacktest, tierSummary } from "../../backtest/strategyBacktest";
import { ENGINE_IDS, type EngineId } from "../../bots/catalog";
import {
  EngineIcon,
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
  const { brandPrimary } = useTokens();
  return (
    <View accessibilityLabel={t("strategyCenter.enginesTitle")} style={sheet.engines}>
      <Text accessibilityRole="header" style={page.sectionTitle}>
        {t("strategyCenter.enginesTitle")}
      </Text>
      <Pairs gap={8}>
        {ENGINE_IDS.map((engine) => (
          <Tappable
            key={engine}
            testID={`engine-card-${engine}`}
            accessibilityRole="button"
            aria-selected={engine === shown}
            onPress={() => onShow(engine)}
            style={[page.card, sheet.card, engine === shown && sheet.shown]}
          >
            <EngineIcon engine={engine} size={28} strokeWidth={1.8} color={brandPrimary} />
            <Text numberOfLines={1} style={sheet.name}>
              {t(`strategy.${engine}.name`)}
            </Text>
            <BalancedReturn
              testID={`engine-return-${engine}`}
              summary={tierSummary(figures, engine, "balanced")}
            />
          </Tappable>
        ))}
      </Pairs>
    </View>
  );
}

const sheets = themed((c) => ({
  engines: { gap: 8 },
  card: { flexGrow: 1, gap: 6, padding: 12 },
  shown: { ...tint(c.brandPrimary), borderColor: c.brandPrimary },
  name: text(14, c.textPrimary, "600"),
}));
