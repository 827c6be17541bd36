import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { buildCreateBotHref } from "../../bots/createBotLink";
import { type EngineId, FORM_TIERS, type FormTier } from "../../engine/catalog";
import { CAPITAL_MAX_USD, CAPITAL_MIN_USD, parseCapitalValue } from "../../engine/catalog/capital";
import {
  Btn,
  ButtonGroup,
  Card,
  go,
  Lucide,
  NumberField,
  pageSheets,
  useSheet,
  useTokens,
} from "../../ui";

const QUICK_CAPITAL_LIMITS = { min: CAPITAL_MIN_USD, max: CAPITAL_MAX_USD };

/** Leads to the form of a new bot, with an engine, a preset and a capital filled in. */
export function QuickCreate({ engine }: { engine: EngineId }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { gain } = useTokens();
  const [tier, setTier] = useState<FormTier>("balanced");
  const [typed, setTyped] = useState(10_000);
  const capital = parseCapitalValue(typed, QUICK_CAPITAL_LIMITS);
  return (
    <Card title={t("common.createBot")}>
      <ButtonGroup
        tall
        label={t("strategyCenter.presetColTier")}
        columns={2}
        options={FORM_TIERS.map((id) => ({ id, label: t(`strategy.preset.${id}`) }))}
        value={tier}
        onChange={setTier}
        testPrefix="quick-tier"
      />
      <NumberField
        testID="quick-capital-input"
        label={t("botConfig.capitalLabel")}
        value={typed}
        onChange={setTyped}
        error={
          capital === null ? t("strategyCenter.quickCapitalInvalid", QUICK_CAPITAL_LIMITS) : null
        }
        errorID="quick-capital-error"
      />
      <Btn
        wide
        kind="primary"
        role="link"
        testID="quick-create-link"
        label={t("common.createBot")}
        iconAfter="ArrowRight"
        disabled={capital === null}
        onPress={() =>
          capital !== null &&
          go(buildCreateBotHref({ strategy: engine, symbol: "XAUUSD", preset: tier, capital }))
        }
      />
      {(["common.riskWarning", "common.reassurance"] as const).map((note) => (
        <View key={note} style={styles.note}>
          <Lucide name="Check" width={14} color={gain} />
          <Text style={[page.note, styles.noteText]}>{t(note)}</Text>
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: "row", gap: 8 },
  noteText: { flex: 1, marginTop: -2 },
});
