import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { BalancedReturn } from "../../backtest/BalancedReturn";
import { STRATEGIES, type StrategyDef } from "../../bots/catalog";
import { EngineIcon, Tappable, text, themed, tint, useSheet, useTokens } from "../../ui";
import type { CreateModel } from "./useCreateModel";

/** The engines, two to a row. */
export function EngineCards({ model }: { model: CreateModel }) {
  const sheet = useSheet(sheets);
  return (
    <View style={sheet.cards}>
      {STRATEGIES.map((strategy) => (
        <EngineCard key={strategy.id} strategy={strategy} model={model} />
      ))}
    </View>
  );
}

function EngineCard({ strategy, model }: { strategy: StrategyDef; model: CreateModel }) {
  const t = useTranslations();
  const sheet = useSheet(sheets);
  const { brandPrimary, textMuted } = useTokens();
  const { id, nameKey, styleLabel } = strategy;
  const selected = id === model.selectedStrategy;
  return (
    <Tappable
      testID={`strategy-select-${id}`}
      accessibilityRole="button"
      aria-selected={selected}
      onPress={() => model.chooseStrategy(id)}
      style={[sheet.card, selected && sheet.selected]}
    >
      <EngineIcon engine={id} size={18} color={selected ? brandPrimary : textMuted} />
      <Text numberOfLines={1} style={sheet.name}>
        {t(nameKey)}
      </Text>
      <Text numberOfLines={1} style={sheet.detail}>
        {t(`strategy.style.${styleLabel}`)}
      </Text>
      <BalancedReturn
        testID={`create-engine-return-${id}`}
        summary={model.summaries?.[`${id}-balanced`] ?? null}
      />
    </Tappable>
  );
}

const sheets = themed((c) => ({
  cards: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
  card: {
    flexBasis: "40%",
    flexGrow: 1,
    gap: 4,
    padding: 10,
    borderWidth: 1,
    borderColor: c.borderSubtle,
    borderRadius: 8,
    backgroundColor: c.bgElevated,
  },
  selected: { ...tint(c.brandPrimary), borderColor: c.brandPrimary },
  name: text(13, c.textPrimary, "600"),
  detail: { ...text(11, c.textSecondary), lineHeight: 16 },
}));
