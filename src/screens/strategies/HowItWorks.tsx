import { Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../../bots/catalog";
import { Card, Lucide, pageSheets, text, themed, tint, useSheet, useTokens } from "../../ui";

const STEPS = [1, 2, 3, 4] as const;

const TRAITS = [
  { name: "fits", icon: "Check", tone: "gain" },
  { name: "struggles", icon: "X", tone: "loss" },
  { name: "risk", icon: "ShieldAlert", tone: "loss" },
] as const;

/** How an engine trades, in four steps, and when that goes well. */
export function HowItWorks({ engine }: { engine: EngineId }) {
  const t = useTranslations("strategyFrame");
  const page = useSheet(pageSheets);
  const sheet = useSheet(sheets);
  const tokens = useTokens();
  return (
    <Card title={t("howTitle")}>
      {STEPS.map((step) => (
        <View key={step} style={sheet.step}>
          <View style={sheet.number}>
            <Text style={sheet.numberText}>{step}</Text>
          </View>
          <Text style={[page.note, sheet.stepText]}>{t(`${engine}.step${step}`)}</Text>
        </View>
      ))}
      <View style={sheet.traits}>
        {TRAITS.map(({ name, icon, tone }) => (
          <View key={name} style={sheet.trait}>
            <View style={sheet.label}>
              <Lucide name={icon} width={14} color={tokens[tone]} />
              <Text style={sheet.labelText}>{t(`${name}Title`)}</Text>
            </View>
            <Text style={page.note}>{t(`${engine}.${name}`)}</Text>
          </View>
        ))}
      </View>
    </Card>
  );
}

const sheets = themed((c) => ({
  step: { flexDirection: "row", gap: 10 },
  number: {
    ...tint(c.brandPrimary, 0.25),
    alignItems: "center",
    justifyContent: "center",
    width: 24,
    height: 24,
    borderWidth: 1,
    borderRadius: 12,
  },
  numberText: text(12, c.brandPrimary, "600"),
  stepText: { flex: 1, marginTop: 3 },
  traits: { gap: 12, paddingTop: 16, borderTopWidth: 1, borderColor: c.borderSubtle },
  trait: { gap: 4 },
  label: { flexDirection: "row", alignItems: "center", gap: 6 },
  labelText: text(12, c.textPrimary, "600"),
}));
