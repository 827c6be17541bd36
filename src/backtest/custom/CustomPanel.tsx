/*
 * Lets the user set up one engine, start a run and read its result. The parent holds the setup and
 * this panel the setting values; checkForm makes a request of both, and without one the button
 * stays disabled. A run that useCustomRun has found puts its own settings into the form, and they
 * are taken back if the run turns out to be gone.
 */
import { type Dispatch, type SetStateAction, useLayoutEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { type EngineId, TIERS, type Tier } from "../../engine/catalog";
import { AlertText, Btn, ButtonGroup, Card, pageSheets, useSheet } from "../../ui";
import { CustomResult } from "./CustomResult";
import { isUnderWay } from "./createCustomRun";
import { type CustomSetup, checkForm, presetValues } from "./customForm";
import { customRunText } from "./customRunText";
import { SettingFields } from "./SettingFields";
import { SetupFields } from "./SetupFields";
import { useCustomRun } from "./useCustomRun";

interface CustomPanelProps {
  page: "strategies" | "backtest";
  engine: EngineId;
  /** The preset that the settings start from. */
  tier: Tier;
  /**
   * Held by the parent, so it outlasts a change of engine, which the values in this panel don't.
   */
  setup: CustomSetup;
  /**
   * An effect depends on it, so it has to stay the same function between renders; otherwise a
   * found run's setup would overwrite the user's edits again and again.
   */
  setSetup: Dispatch<SetStateAction<CustomSetup>>;
}

/** As the rest of the page calls the presets. */
const TIER_NAMES = { strategies: "strategy.preset", backtest: "leaderboard.stance" } as const;

/** The settings of one engine, and what they came to. */
export function CustomPanel({ page: host, engine, tier, setup, setSetup }: CustomPanelProps) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  const { run, found, start } = useCustomRun(engine);
  // The start value counts only on mounting. Another engine therefore needs a new panel, which
  // CustomBacktest gets by using the engine as key.
  const [values, setValues] = useState(found ? found.params : presetValues(engine, tier));
  // As a layout effect it fills in the found setup before the screen is painted, so the parent's
  // setup doesn't flash up first.
  useLayoutEffect(() => {
    if (!found) return;
    const { symbol, source, timeframe, days } = found;
    setSetup((held) => ({
      symbol,
      source,
      days,
      // A trend engine's settings say its own.
      timeframe: engine === "trend" ? held.timeframe : timeframe,
    }));
  }, [found, engine, setSetup]);
  // Keeps the setup of the first render, before the effect above replaces it, as the one to go
  // back to.
  const [ownSetup] = useState(setup);
  const isForgotten = found !== null && run.status === "idle";
  // When the site has forgotten the run that was found, its settings go too.
  useLayoutEffect(() => {
    // This effect has to stand after the one that fills in the found setup: if both run in one
    // pass, the last update wins and the form goes back.
    if (!isForgotten) return;
    setSetup(ownSetup);
    setValues(presetValues(engine, tier));
  }, [isForgotten, ownSetup, engine, tier, setSetup]);
  // Worked out anew on each render, so the marks, the problem and the request belong to the values
  // on screen. It also yields the timeframe shown for a trend engine.
  const form = checkForm(engine, setup, values);
  // Locks the fields as well as the button, so the settings can't drift from a run that is under
  // way.
  const isWaiting = isUnderWay(run);
  const said = customRunText(t, run);
  return (
    <Card title={t("customBacktest.title")} subtitle={t("customBacktest.intro")}>
      <SetupFields
        setup={setup}
        ownTimeframe={engine === "trend" ? (form.timeframe ?? "—") : null}
        onChange={(change) => setSetup((held) => ({ ...held, ...change }))}
        disabled={isWaiting}
      />
      <ButtonGroup
        label={t("customBacktest.startFrom")}
        columns={3}
        options={TIERS.map((id) => ({ id, label: t(`${TIER_NAMES[host]}.${id}`) }))}
        onChange={(preset) => setValues(presetValues(engine, preset))}
        disabled={isWaiting}
        testPrefix="custom-bt-fill"
      />
      <SettingFields
        engine={engine}
        values={values}
        marked={form.marked}
        onChange={(key, value) => setValues((held) => ({ ...held, [key]: value }))}
        disabled={isWaiting}
      />
      {engine === "dca" && <Text style={page.note}>{t("customBacktest.dcaSizes")}</Text>}
      {form.problem && (
        <AlertText testID="custom-bt-invalid" style={page.problem}>
          {t(form.problem)}
        </AlertText>
      )}
      <View style={styles.run}>
        <Btn
          kind="primary"
          icon="Play"
          label={t("customBacktest.run")}
          busy={isWaiting}
          disabled={!form.request || isWaiting}
          onPress={() => form.request && start(form.request)}
          testID="custom-bt-run"
        />
        <Text
          testID="custom-bt-status"
          accessibilityLiveRegion="polite"
          style={
            run.status === "failed" ? [page.problem, styles.reason] : [page.note, styles.status]
          }
        >
          {said}
        </Text>
      </View>
      {run.status === "done" && <CustomResult result={run.result} />}
      <Text style={page.note}>{t("backtest.assumptions")}</Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  run: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12 },
  status: { flexGrow: 1, flexBasis: 120 },
  /** Often a long text, so it stands below the button. */
  reason: { flexBasis: "100%" },
});
