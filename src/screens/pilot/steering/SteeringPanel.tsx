import { StyleSheet, Text, View } from "react-native";
import { useTranslations } from "use-intl";
import { type EngineId, PARAMS, type ParamKey } from "../../../engine/catalog";
import { defaultDecimals } from "../../../market/symbols";
import type { PilotSteering } from "../../../pilot/pilotSession";
import { BIAS_ENGINES, clampParam, PILOT_PARAMS } from "../../../pilot/steering";
import {
  ButtonGroup,
  Card,
  Labelled,
  NumberField,
  Pairs,
  pageSheets,
  RangeSlider,
  useSheet,
} from "../../../ui";
import { GridBand } from "./GridBand";
import type { PilotDraft } from "./pilotDraft";

interface SteeringPanelProps {
  engine: EngineId;
  symbol: string;
  draft: PilotDraft;
  /** What the run goes by; none before it starts. */
  applied: PilotSteering | null;
  /** The price that a grid can be laid around: where the run starts, or the newest one. */
  price: number | null;
  onChange(draft: PilotDraft): void;
}

const BIASES = ["both", "long", "short"] as const;

/** What an engine is told: its parameters, its direction and its size. */
export function SteeringPanel(props: SteeringPanelProps) {
  const { engine, symbol, draft, applied, price, onChange } = props;
  const t = useTranslations("pilot");
  const page = useSheet(pageSheets);
  const { params, bias, exposurePct } = draft.steering;
  const steer = (changes: Partial<PilotSteering>) =>
    onChange({ ...draft, steering: { ...draft.steering, ...changes } });
  const unitOf = (key: ParamKey) => {
    const { unit } = PARAMS[key];
    if (unit === "pct") return "%";
    return unit === "bars" || unit === "atr" ? t(`unit.${unit}`) : undefined;
  };
  return (
    <Card
      testID="pilot-steering"
      title={t("steering.title")}
      subtitle={t(`steering.hint.${engine}`)}
    >
      {engine === "grid" && (
        <GridBand
          symbol={symbol}
          draft={draft}
          price={price}
          atStart={applied === null}
          onChange={onChange}
        />
      )}
      <Pairs gap={12}>
        {PILOT_PARAMS[engine].map((key) => (
          <NumberField
            key={key}
            testID={`pilot-param-${key}`}
            label={t(`param.${key}`)}
            unit={unitOf(key)}
            changed={applied !== null && params[key] !== applied.params[key]}
            decimals={PARAMS[key].unit === "price" ? defaultDecimals(symbol) : undefined}
            value={params[key] ?? Number.NaN}
            hold={(typed) => clampParam(key, typed)}
            onChange={(value) => steer({ params: { ...params, [key]: value } })}
          />
        ))}
      </Pairs>
      {BIAS_ENGINES.includes(engine) ? (
        <ButtonGroup
          tall
          label={t("steering.direction")}
          columns={3}
          options={BIASES.map((id) => ({ id, label: t(`bias.${id}`) }))}
          value={bias}
          onChange={(next) => steer({ bias: next })}
          testPrefix="pilot-bias"
        />
      ) : (
        <View accessible style={styles.direction}>
          <Text style={page.note}>{t("steering.direction")}</Text>
          <Text style={page.note}>{t("steering.longOnly")}</Text>
        </View>
      )}
      <Labelled
        isNamed
        label={t("steering.exposure")}
        note={`${exposurePct}%`}
        hint={t("steering.exposureHint")}
      >
        <RangeSlider
          testID="pilot-exposure"
          label={t("steering.exposure")}
          unit="%"
          value={exposurePct}
          min={10}
          max={100}
          step={5}
          onChange={(value) => steer({ exposurePct: value })}
        />
      </Labelled>
    </Card>
  );
}

const styles = StyleSheet.create({
  direction: { flexDirection: "row", justifyContent: "space-between", flexWrap: "wrap", gap: 8 },
});
