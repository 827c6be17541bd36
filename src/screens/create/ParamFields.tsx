import { useTranslations } from "use-intl";
import { STRATEGIES } from "../../bots/catalog";
import type { EngineParamsProblem } from "../../bots/engine/engineParams";
import { NumberField, Pairs } from "../../ui";
import type { CreateModel } from "./useCreateModel";

/** What a problem can come from: the field that holds 0 says what is wrong, or else the first. */
const PROBLEM_FIELDS: Record<EngineParamsProblem, string[]> = {
  gridRange: ["upperPrice", "lowerPrice"],
  gridSpacing: ["gridCount"],
  maOrder: ["fastMa", "slowMa"],
  dcaOrders: ["baseOrder", "safetyOrder", "safetyOrderCount"],
};

/** One field for each parameter of the engine; the capital has a field of its own. */
export function ParamFields({ model }: { model: CreateModel }) {
  const t = useTranslations();
  const { selectedStrategy, paramsState, handleParamChange, holdPrice, paramsProblem } = model;
  const schema = STRATEGIES.find(({ id }) => id === selectedStrategy)?.paramSchema ?? [];
  const suspects = paramsProblem ? PROBLEM_FIELDS[paramsProblem] : [];
  const wrong = suspects.find((key) => paramsState[key] === 0) ?? suspects[0];
  return (
    <Pairs gap={12}>
      {schema
        .filter(({ key }) => key !== "investment")
        .map(({ key, labelKey, unit, min }) => (
          <NumberField
            key={key}
            label={t(labelKey)}
            note={unit}
            value={paramsState[key] ?? min}
            onChangeValue={(typed) => handleParamChange(key, Number(typed))}
            error={
              key === wrong ? paramsProblem && t(`createBot.paramError.${paramsProblem}`) : null
            }
            onFocus={() => holdPrice(true)}
            onBlur={() => holdPrice(false)}
            testID={`param-input-${key}`}
          />
        ))}
    </Pairs>
  );
}
