import { useTranslations } from "use-intl";
import { STRATEGIES } from "../../bots/catalog";
import { NumberField, Pairs } from "../../ui";
import type { CreateModel } from "./useCreateModel";

/** One field for each parameter of the engine; the capital has a field of its own. */
export function ParamFields({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const { selectedStrategy, paramsState, handleParamChange, holdPrice, paramsProblem } = model;
  const schema = STRATEGIES.find(({ id }) => id === selectedStrategy)?.paramSchema ?? [];
  return (
    <Pairs gap={12}>
      {schema
        .filter(({ key }) => key !== "investment")
        .map(({ key, labelKey, unit, min, money }) => (
          <NumberField
            key={key}
            label={t(labelKey)}
            unit={unit}
            isMoney={money}
            value={paramsState[key] ?? min}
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
