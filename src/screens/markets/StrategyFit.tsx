import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { backtestHref } from "../../backtest/backtestQuery";
import { FIT_ENGINES, type FitEngine } from "../../market/regime/regime";
import type { SymbolRegimeState } from "../../market/regime/useSymbolRegime";
import { leadingOn } from "../../messages/joinSentences";
import { withQuery } from "../../platform/router/linkQuery";
import { Btn, figures, go, pageSheets, Tag, themed, useSheet, useTokens } from "../../ui";

interface StrategyFitProps {
  symbol: string;
  regime: SymbolRegimeState;
}

/** How well each engine fits the market now, and the ways on from there. */
export function StrategyFit({ symbol, regime }: StrategyFitProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const { brandPrimary } = useTokens();
  const { fit, best } = regime.entry ?? {};
  const createLink = withQuery("/bots/new", { symbol, strategy: best });
  const backtestLink = backtestHref({ symbol, engine: best });
  const scoreOf = (engine: FitEngine) =>
    `${t(`strategy.${engine}.shortName`)} ${fit?.[engine] ?? "—"}`;
  return (
    <View style={sheet.section}>
      <Text accessibilityRole="header" style={page.sectionTitle}>
        {t("markets.fitByStrategy")}
      </Text>
      <View style={sheet.row}>
        <View style={sheet.chips}>
          {FIT_ENGINES.map((engine) => (
            <Tag
              key={engine}
              testID={`fit-chip-${engine}`}
              tone={engine === best ? brandPrimary : undefined}
              textStyle={sheet.chip}
            >
              {scoreOf(engine)}
            </Tag>
          ))}
        </View>
        <Btn
          kind="primary"
          role="link"
          label={t("common.createBot")}
          onPress={() => go(createLink)}
          style={sheet.create}
          testID="market-create-bot"
        />
      </View>
      <Text testID="market-fit-how" style={page.smallPrint}>
        {leadingOn(t("markets.fitHow"))}
        <Text
          testID="market-backtest-link"
          accessibilityRole="link"
          onPress={() => go(backtestLink)}
          style={sheet.link}
        >
          {t("markets.openBacktest", { symbol })}
        </Text>
      </Text>
    </View>
  );
}

const sheets = themed((c) => ({
  section: { gap: 10 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  // As wide as with any scores, so that the button doesn't leave their line when they come. Not made
  // to shrink, or a phone would never break that line.
  chips: {
    flexDirection: "row",
    flexWrap: "wrap",
    flexGrow: 1,
    flexBasis: 286,
    maxWidth: "100%",
    gap: 8,
  },
  chip: { fontSize: 12, ...figures },
  create: { marginLeft: "auto" },
  link: { color: c.brandPrimary },
}));
