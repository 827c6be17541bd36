import { useTranslations } from "use-intl";
import { PARAMS, type ParamSpec, STRATEGIES } from "../../engine/catalog";
import { defaultDecimals } from "../../market/symbols";
import { NumberField, Pairs } from "../../ui";
import type { CreateModel } from "./useCreateModel";

const UNITS: Partial<Record<ParamSpec["unit"], string>> = { price: "USD", pct: "%", minutes: "m" };

/** One field for each parameter of the engine; the capital has a field of its own. */
export function ParamFields({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const { selectedStrategy, selectedSymbol, paramsState, paramsProblem } = model;
  const { handleParamChange, holdPrice } = model;
  const schema = STRATEGIES.find(({ id }) => id === selectedStrategy)?.paramSchema ?? [];
  return (
    <Pairs gap={12}>
      {schema
        .filter((key) => key !== "investment")
        .map((key) => (
          <NumberField
            key={key}
            label={t(`strategy.param.${PARAMS[key].label}`)}
            unit={UNITS[PARAMS[key].unit]}
            decimals={PARAMS[key].unit === "price" ? defaultDecimals(selectedSymbol) : undefined}
            // A grid has no bounds before there is a price to lay it around.
            placeholder={key in paramsState ? undefined : "—"}
            value={paramsState[key] ?? Number.NaN}
            onChange={(value) => handleParamChange(key, value)}
            error={paramsProblem?.field === key ? t(paramsProblem.text) : null}
            onFocus={() => holdPrice(true)}
            onBlur={() => holdPrice(false)}
            testID={`param-input-${key}`}
          />
        ))}
    </Pairs>
  );
}
