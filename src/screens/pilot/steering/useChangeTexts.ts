import { useTranslations } from "use-intl";
import type { EngineId } from "../../../engine/catalog";
import { defaultDecimals } from "../../../market/symbols";
import type { MessageCatalog } from "../../../messages/catalogs";
import type { PilotBias, SteeringChange } from "../../../pilot/pilotSession";
import type { StopSettingKey } from "../../../pilot/settingsChanges";
import { trim } from "../../../ui/format";

type Write = (value: number | string) => string;
type ParamLabel = keyof MessageCatalog["pilot"]["param"];

/** Puts a change of a run's settings into the user's words. */
export function useChangeTexts(engine: EngineId, symbol: string) {
  const t = useTranslations("pilot");
  const rounded =
    (decimals: number): Write =>
    (value) =>
      typeof value === "string" ? value : trim(value, decimals);
  const orOff =
    (write: Write): Write =>
    (value) =>
      value ? write(value) : t("rhythm.off");
  const bars = orOff((value) => `${value} ${t("unit.bars")}`);
  const percent = orOff((value) => `${trim(Number(value))}%`);
  const ticked = orOff(() => "✓");

  const texts: Record<StopSettingKey | "bias" | "exposurePct", [label: string, write: Write]> = {
    bias: [t("steering.direction"), (value) => t(`bias.${value as PilotBias}`)],
    exposurePct: [t("steering.exposure"), rounded(4)],
    "rhythm.everyBars": [t("rhythm.everyBars"), bars],
    "rhythm.onRangeExit": [t(engine === "grid" ? "rhythm.rangeExit" : "rhythm.move"), ticked],
    "rhythm.movePct": [t("rhythm.movePct"), percent],
    "rhythm.onPositionOpened": [t("rhythm.positionOpened"), ticked],
    "rhythm.onTradeClosed": [t("rhythm.tradeClosed"), ticked],
    "rhythm.drawdownPct": [t("rhythm.drawdown"), percent],
    "rhythm.gainPct": [t("rhythm.gain"), percent],
    "guards.stopLossPct": [t("guards.stopLoss"), percent],
    "guards.takeProfitPct": [t("guards.takeProfit"), percent],
  };
  return ({ key, from, to }: SteeringChange) => {
    const [label, write] = texts[key as keyof typeof texts] ?? [
      t(`param.${key as ParamLabel}`),
      rounded(key.endsWith("Price") ? defaultDecimals(symbol) : 4),
    ];
    return { label, from: write(from), to: write(to) };
  };
}
