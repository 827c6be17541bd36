import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { EngineSteps } from "../../bots/EngineSteps";
import { EngineTraits } from "../../bots/EngineTraits";
import { strategyHref } from "../../bots/pageLinks";
import type { EngineId } from "../../engine/catalog";
import { ArrowLink, EngineIcon, pageSheets, ReadTogether, useSheet, useTokens } from "../../ui";

/** How an engine trades, when that goes well, and the way to its results. */
export function EngineCard({ engine }: { engine: EngineId }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  const name = t(`strategy.${engine}.name`);
  return (
    <ReadTogether>
      <View testID={`help-engine-${engine}`} style={[page.outline, styles.card]}>
        <View style={styles.name}>
          <EngineIcon id={engine} size={20} color={brandPrimary} />
          <Text accessibilityRole="header" style={page.boxTitle}>
            {name}
          </Text>
        </View>
        <EngineSteps engine={engine} />
        <View style={page.rule} />
        <EngineTraits engine={engine} />
        <ArrowLink
          testID={`help-engine-open-${engine}`}
          label={t("help.engines.open")}
          accessibilityLabel={`${t("help.engines.open")} · ${name}`}
          to={strategyHref(engine)}
        />
      </View>
    </ReadTogether>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 12 },
  name: { flexDirection: "row", alignItems: "center", gap: 8 },
});
