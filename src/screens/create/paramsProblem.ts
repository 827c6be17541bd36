import { type EngineParams, isWorkable, STRATEGIES } from "../../engine/catalog";
import { type EngineParamsProblem, engineParamsProblem } from "../../engine/engineParams";
import type { CreateForm } from "./createForm";

/** What keeps an engine from running, and the field that it comes from. */
interface ParamsProblem {
  text: `createBot.paramError.${EngineParamsProblem}` | "customBacktest.outOfRange";
  field: string | undefined;
}

/** What a problem can come from: the field without a number above 0, or else the first. */
const SUSPECTS: Record<EngineParamsProblem, string[]> = {
  gridRange: ["upperPrice", "lowerPrice"],
  gridSpacing: ["gridCount"],
  maOrder: ["fastMa", "slowMa"],
  dcaOrders: ["baseOrder", "safetyOrder", "safetyOrderCount"],
};

/** Null while the engine can run with these parameters. */
export function paramsProblemOf(
  { strategy, symbol }: Pick<CreateForm, "strategy" | "symbol">,
  params: EngineParams,
  price: number | null,
  spread: number | null,
): ParamsProblem | null {
  const isEmpty = (key: string) => !(Number(params[key]) > 0);
  const isTyped = (key: string) => key in params;
  // Without two bounds the engine goes by the band, but here one of them was typed.
  const code =
    SUSPECTS.gridRange.some(isTyped) && SUSPECTS.gridRange.some(isEmpty)
      ? "gridRange"
      : engineParamsProblem(strategy, params, { symbol, price, spread });
  if (code) {
    const suspects = SUSPECTS[code];
    return {
      text: `createBot.paramError.${code}`,
      field: suspects.find(isEmpty) ?? suspects[0],
    };
  }
  const schema = STRATEGIES.find(({ id }) => id === strategy)?.paramSchema ?? [];
  const unworkable = schema.find((key) => {
    const value = params[key];
    return value !== undefined && (Number.isNaN(value) || !isWorkable(key, value));
  });
  return unworkable ? { text: "customBacktest.outOfRange", field: unworkable } : null;
}
