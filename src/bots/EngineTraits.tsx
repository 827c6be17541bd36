/*
 * Shows three traits of an engine, each as an icon with a title above a sentence, all driven by
 * one table.
 */
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../engine/catalog";
import { Lucide, pageSheets, useSheet, useTokens } from "../ui";

/**
 * A name leads to two messages: "fits" gives the title fitsTitle, shared by the engines, and the
 * sentence grid.fits for one of them. Literal types from "as const" let the icon, tone and keys be
 * checked.
 */
const TRAITS = [
  { name: "fits", icon: "Check", tone: "gain" },
  { name: "struggles", icon: "X", tone: "loss" },
  { name: "risk", icon: "ShieldAlert", tone: "loss" },
] as const;

/** When an engine does well, when it doesn't, and what it can cost. */
export function EngineTraits({ engine }: { engine: EngineId }) {
  const t = useTranslations("strategyFrame");
  const page = useSheet(pageSheets);
  const tokens = useTokens();
  return TRAITS.map(({ name, icon, tone }) => (
    <View key={name} accessible style={styles.trait}>
      <View style={styles.name}>
        <Lucide name={icon} width={14} color={tokens[tone]} />
        <Text style={page.partTitle}>{t(`${name}Title`)}</Text>
      </View>
      <Text style={page.note}>{t(`${engine}.${name}`)}</Text>
    </View>
  ));
}

const styles = StyleSheet.create({
  trait: { gap: 4 },
  name: { flexDirection: "row", alignItems: "center", gap: 6 },
});
