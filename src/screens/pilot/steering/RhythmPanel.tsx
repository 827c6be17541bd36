import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import type { EngineId } from "../../../engine/catalog";
import type { PilotGuards, PilotRhythm } from "../../../pilot/pilotSession";
import { Card, Checkbox, NumberField, Pairs, pageSheets, useSheet } from "../../../ui";
import { trim } from "../../../ui/format";
import type { PilotDraft } from "./pilotDraft";

interface RhythmPanelProps {
  engine: EngineId;
  draft: PilotDraft;
  barSeconds: number;
  onChange(draft: PilotDraft): void;
}

/** When a run is to stop, and what it may lose or win in all. */
export function RhythmPanel({ engine, draft, barSeconds, onChange }: RhythmPanelProps) {
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { rhythm, guards } = draft;
  const { everyBars, onRangeExit } = rhythm;
  const pace = (changes: Partial<PilotRhythm>) =>
    onChange({ ...draft, rhythm: { ...rhythm, ...changes } });
  const guard = (changes: Partial<PilotGuards>) =>
    onChange({ ...draft, guards: { ...guards, ...changes } });
  const offOr = (value: number, hint?: string) => (value > 0 ? hint : t("rhythm.off"));
  const hours = trim((everyBars * barSeconds) / 3600, 2);
  return (
    <Card testID="pilot-rhythm" title={t("rhythm.title")} subtitle={t("rhythm.hint")}>
      <NumberField
        testID="pilot-every-bars"
        label={t("rhythm.everyBars")}
        unit={t("unit.bars")}
        hint={offOr(everyBars, t("rhythm.everyBarsHint", { hours }))}
        value={everyBars}
        hold={(typed) => Math.round(orOff(typed))}
        onChange={(value) => pace({ everyBars: value })}
      />
      <View style={styles.events}>
        <Text style={page.partTitle}>{t("rhythm.events")}</Text>
        <Checkbox
          testID="pilot-on-range"
          label={t(engine === "grid" ? "rhythm.rangeExit" : "rhythm.move")}
          checked={onRangeExit}
          onChange={(checked) => pace({ onRangeExit: checked })}
        />
        {engine !== "grid" && onRangeExit && (
          <NumberField
            testID="pilot-move-pct"
            label={t("rhythm.movePct")}
            unit="%"
            value={rhythm.movePct}
            hold={orOff}
            onChange={(value) => pace({ movePct: value })}
          />
        )}
        <Checkbox
          testID="pilot-on-open"
          label={t("rhythm.positionOpened")}
          checked={rhythm.onPositionOpened}
          onChange={(checked) => pace({ onPositionOpened: checked })}
        />
        <Checkbox
          testID="pilot-on-close"
          label={t("rhythm.tradeClosed")}
          checked={rhythm.onTradeClosed}
          onChange={(checked) => pace({ onTradeClosed: checked })}
        />
      </View>
      <Pairs gap={12}>
        <NumberField
          testID="pilot-drawdown"
          label={t("rhythm.drawdown")}
          unit="%"
          hint={offOr(rhythm.drawdownPct)}
          value={rhythm.drawdownPct}
          hold={orOff}
          onChange={(value) => pace({ drawdownPct: value })}
        />
        <NumberField
          testID="pilot-gain"
          label={t("rhythm.gain")}
          unit="%"
          hint={offOr(rhythm.gainPct)}
          value={rhythm.gainPct}
          hold={orOff}
          onChange={(value) => pace({ gainPct: value })}
        />
      </Pairs>
      <View style={page.rule} />
      <Text style={page.partTitle}>{t("guards.title")}</Text>
      <Pairs gap={12}>
        <NumberField
          testID="pilot-stop-loss"
          label={t("guards.stopLoss")}
          unit="%"
          hint={offOr(guards.stopLossPct, t("guards.stopLossHint"))}
          value={guards.stopLossPct}
          hold={orOff}
          onChange={(value) => guard({ stopLossPct: value })}
        />
        <NumberField
          testID="pilot-take-profit"
          label={t("guards.takeProfit")}
          unit="%"
          hint={offOr(guards.takeProfitPct, t("guards.takeProfitHint"))}
          value={guards.takeProfitPct}
          hold={orOff}
          onChange={(value) => guard({ takeProfitPct: value })}
        />
      </Pairs>
    </Card>
  );
}

/** A setting without a number is off. */
const orOff = (typed: number) => typed || 0;

/** The boxes keep their room for a thumb to themselves. */
const styles = StyleSheet.create({ events: { gap: 16 } });
