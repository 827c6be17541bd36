import { useTranslations } from "use-intl";
import type { PilotGuards, PilotRhythm, PilotSession } from "../../../pilot/pilotSession";
import { clampSteering, steeringChanges } from "../../../pilot/steering";
import { trim } from "../../../ui/format";
import type { PilotDraft } from "./pilotDraft";
import { useChangeTexts } from "./useChangeTexts";

/** In the user's words. */
export interface DraftChange {
  label: string;
  from: string;
  to: string;
}

type Tests = PilotRhythm & PilotGuards;

/** What a draft changes of a run: first how its engine trades, then when it stops. */
export function useDraftChanges(session: PilotSession, draft: PilotDraft): DraftChange[] {
  const t = useTranslations("pilot");
  const { labelOf, written } = useChangeTexts(session.symbol);
  const { engine, steering } = session;

  const labels: Record<keyof Tests, string> = {
    everyBars: t("rhythm.everyBars"),
    onRangeExit: t(engine === "grid" ? "rhythm.rangeExit" : "rhythm.move"),
    movePct: t("rhythm.movePct"),
    onPositionOpened: t("rhythm.positionOpened"),
    onTradeClosed: t("rhythm.tradeClosed"),
    drawdownPct: t("rhythm.drawdown"),
    gainPct: t("rhythm.gain"),
    stopLossPct: t("guards.stopLoss"),
    takeProfitPct: t("guards.takeProfit"),
  };
  const before: Tests = { ...session.rhythm, ...session.guards };
  const after: Tests = { ...draft.rhythm, ...draft.guards };
  const set = (test: keyof Tests, value: number | boolean) => {
    if (!value) return t("rhythm.off");
    if (value === true) return "✓";
    return test === "everyBars" ? `${value} ${t("unit.bars")}` : `${trim(value)}%`;
  };
  return [
    ...steeringChanges(steering, clampSteering(engine, draft.steering)).map((change) => ({
      label: labelOf(change.key),
      from: written(change.key, change.from),
      to: written(change.key, change.to),
    })),
    ...(Object.keys(labels) as (keyof Tests)[])
      .filter((test) => before[test] !== after[test])
      .map((test) => ({
        label: labels[test],
        from: set(test, before[test]),
        to: set(test, after[test]),
      })),
  ];
}
