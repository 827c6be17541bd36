import { useEffect, useState } from "react";
import { Keyboard, StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { returnPctOf } from "../../../pilot/pilotLog";
import type { PilotSession, ResumeMode, SteeringChange } from "../../../pilot/pilotSession";
import { BIAS_ENGINES, clampSteering, steeringProblem } from "../../../pilot/steering";
import type { PilotPlayer } from "../../../pilot/usePilotSession";
import {
  AlertText,
  Btn,
  ButtonGroup,
  LabelValue,
  pageSheets,
  useSheet,
  useTokens,
} from "../../../ui";
import type { PilotDraft } from "../steering/pilotDraft";
import { useChangeTexts } from "../steering/useChangeTexts";

interface PilotResumePanelProps {
  session: PilotSession;
  player: PilotPlayer;
  draft: PilotDraft;
  /** What the draft changes. */
  changes: SteeringChange[];
  onUndo(): void;
}

const MODES = ["keep", "flat"] as const;
const ENTRIES = ["none", "long", "short"] as const;

/** A press that comes sooner was meant for what stood here while the run went on. */
const SEEN_MS = 500;

/** Lets a stopped run go on, with what the user has changed. */
export function PilotResumePanel(props: PilotResumePanelProps) {
  const { session, player, draft, changes, onUndo } = props;
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { brandPrimary } = useTokens();
  const { engine, symbol, live } = session;
  const textsOf = useChangeTexts(engine, symbol);
  const loaded = player.history.status;
  const { steering, rhythm, guards } = draft;
  const [mode, setMode] = useState<ResumeMode>("keep");
  const [picked, setEntry] = useState<(typeof ENTRIES)[number]>("none");

  const [isSeen, setIsSeen] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsSeen(true), SEEN_MS);
    return () => clearTimeout(timer);
  }, []);

  const isOpen = (entry: string) =>
    entry === "none" || steering.bias === "both" || steering.bias === entry;
  const entry = isOpen(picked) ? picked : "none";
  const problem = steeringProblem(engine, clampSteering(engine, steering), symbol);
  const isBeyondLimit = guards.stopLossPct > 0 && returnPctOf(session) <= -guards.stopLossPct;
  const hasChanges = changes.length > 0;
  const resume = t(hasChanges ? "resume.apply" : "resume.same");
  return (
    <View testID="pilot-resume" style={[styles.panel, !isSeen && styles.unseen]}>
      <Text accessibilityRole="header" style={page.partTitle}>
        {t("resume.title")}
      </Text>
      <ButtonGroup
        tall
        kind="answers"
        label={t("resume.modeTitle")}
        labelHidden
        columns={2}
        options={MODES.map((id) => ({ id, label: t(`mode.${id}`) }))}
        value={mode}
        onChange={setMode}
        testPrefix="pilot-mode"
      />
      <Text style={page.smallPrint}>
        {t(session.state.lots.length > 0 ? `modeHint.${mode}.${engine}` : "book.noPositions")}
      </Text>
      {BIAS_ENGINES.includes(engine) && (
        <ButtonGroup
          tall
          label={t("resume.entryTitle")}
          columns={3}
          options={ENTRIES.map((id) => ({ id, label: t(`entry.${id}`), disabled: !isOpen(id) }))}
          value={entry}
          onChange={setEntry}
          testPrefix="pilot-entry"
        />
      )}
      <View testID="pilot-changes" style={styles.changes}>
        {hasChanges ? (
          changes.map((change) => {
            const { label, from, to } = textsOf(change);
            return (
              <LabelValue
                key={change.key}
                label={label}
                value={
                  <Text>
                    {`${from} → `}
                    <Text style={{ color: brandPrimary }}>{to}</Text>
                  </Text>
                }
              />
            );
          })
        ) : (
          <Text style={page.note}>{t("resume.noChanges")}</Text>
        )}
      </View>
      {problem && <AlertText style={page.problem}>{t(`problem.${problem}`)}</AlertText>}
      {loaded === "unavailable" && (
        <AlertText style={page.problem}>{t("resume.needHistory")}</AlertText>
      )}
      {isBeyondLimit && <AlertText style={page.problem}>{t("resume.lossLimitHit")}</AlertText>}
      <Btn
        wide
        kind="gain"
        size={14}
        icon="Play"
        testID="pilot-resume-btn"
        label={loaded === "loading" ? t("history.loading") : resume}
        disabled={problem !== null || loaded !== "ready"}
        onPress={() => {
          Keyboard.dismiss();
          player.resume({
            steering,
            rhythm,
            guards,
            mode,
            entry: entry === "none" ? undefined : entry,
          });
        }}
        style={styles.resume}
      />
      {hasChanges && (
        // Not beside the other one, which would take its place under a second press.
        <Btn wide testID="pilot-reset-draft" label={t("resume.undo")} onPress={onUndo} />
      )}
      {live && <Text style={page.smallPrint}>{t("resume.livePause")}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10 },
  unseen: { pointerEvents: "none" },
  /** A change or two take no more room than the sentence without any. */
  changes: { gap: 4, minHeight: 36 },
  resume: { height: 44 },
});
