import {
  CAPITAL_MAX_USD,
  CAPITAL_MIN_USD,
  type CapitalLimits,
  interpretCapitalPrefill,
  parseCapitalValue,
} from "../../engine/catalog/capital";

/** A bot's capital comes out of the simulated balance, where there is one already. */
export function capitalLimits(balance: number | null): CapitalLimits {
  return { balance: balance ?? CAPITAL_MAX_USD, min: CAPITAL_MIN_USD, max: CAPITAL_MAX_USD };
}

/** What is wrong with the capital, or null. A useless one from a link is blamed on the link. */
export function capitalProblem(typed: string, linked: string | null, balance: number | null) {
  const limits = capitalLimits(balance);
  if (parseCapitalValue(typed, limits) !== null) return null;
  // No amount would do: the balance is spent.
  if (balance !== null && balance < CAPITAL_MIN_USD)
    return "createBot.serverError.insufficient_balance";
  const fromLink =
    Number(typed) === 0 && interpretCapitalPrefill(linked, limits).status === "invalid";
  // A balance above the largest capital is no limit.
  if (balance !== null && balance <= CAPITAL_MAX_USD) {
    return fromLink ? "botConfig.capitalPrefillInvalid" : "botConfig.capitalInvalid";
  }
  return fromLink ? "createBot.capitalPrefillRange" : "createBot.capitalRange";
}
