import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../../bots/catalog";
import { EngineSteps } from "../../bots/EngineSteps";
import { Card, Lucide, pageSheets, useSheet, useTokens } from "../../ui";

const TRAITS = [
  { name: "fits", icon: "Check", tone: "gain" },
  { name: "struggles", icon: "X", tone: "loss" },
  { name: "risk", icon: "ShieldAlert", tone: "loss" },
] as const;

/** How an engine trades, in four steps, and when that goes well. */
export function HowItWorks({ engine }: { engine: EngineId }) {
  const t = useTranslations("strategyFrame");
  const page = useSheet(pageSheets);
  const tokens = useTokens();
  return (
    <Card title={t("howTitle")}>
      <EngineSteps engine={engine} />
      <View style={page.rule} />
      {TRAITS.map(({ name, icon, tone }) => (
        <View key={name} style={styles.trait}>
          <View style={styles.name}>
            <Lucide name={icon} width={14} color={tokens[tone]} />
            <Text style={page.partTitle}>{t(`${name}Title`)}</Text>
          </View>
          <Text style={page.note}>{t(`${engine}.${name}`)}</Text>
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  trait: { gap: 4 },
  name: { flexDirection: "row", alignItems: "center", gap: 6 },
});
