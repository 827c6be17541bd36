import { readParams } from "../../bots/botFields";
import { PREFILL_CAPITAL_KEY } from "../../bots/createBotLink";
import { newClientRef } from "../../bots/server/createBody";
import {
  DEFAULT_INVESTMENT,
  ENGINE_IDS,
  type EngineId,
  type EngineParams,
  FORM_TIERS,
  type FormTier,
  gridBounds,
  presetsFor,
} from "../../engine/catalog";
import { type CapitalLimits, interpretCapitalPrefill } from "../../engine/catalog/capital";
import { CANONICAL_SYMBOLS, type CanonicalSymbol, defaultDecimals } from "../../market/symbols";
import { asRecord, asText, type Fields } from "../../platform/fields";
import { inAnyCase } from "../../platform/router/linkQuery";

/** What the user chose and typed. */
export interface CreateForm {
  strategy: EngineId;
  symbol: CanonicalSymbol;
  tier: FormTier;
  investmentText: string;
  /** Null for the automatic name, which follows engine and market. */
  botName: string | null;
  /** Those of the tier "custom"; every other tier has its preset's. */
  params: EngineParams;
  /** Goes with every try to start this bot, so that one whose answer was lost makes no second bot. */
  clientRef: string;
  /** Its choices when they were last reviewed before a start; null before that. */
  reviewedAs: string | null;
}

/** The form that a link fills in; without such a link the form as it was left. */
export function openForm(
  link: URLSearchParams,
  limits: CapitalLimits,
  draft: Fields | null,
): CreateForm {
  const strategy = link.get("strategy");
  const symbol = link.get("symbol");
  const tier = link.get("preset");
  const capital = link.get(PREFILL_CAPITAL_KEY);
  const held = readForm(draft ?? {});
  if (!strategy && !symbol && !tier && !capital) return held;
  const investmentText = linkedCapital(capital, limits);
  const linked = readForm({ strategy, symbol, tier, investmentText });
  // Whoever didn't wait for the answer to a start and takes the same way again wants the same bot.
  const isSame = LINKED.every((choice) => linked[choice] === held[choice]);
  return isSame ? { ...linked, clientRef: held.clientRef, reviewedAs: held.reviewedAs } : linked;
}

const LINKED = ["strategy", "symbol", "tier", "investmentText"] as const;

function linkedCapital(capital: string | null, limits: CapitalLimits): string | null {
  const prefill = interpretCapitalPrefill(capital, limits);
  if (prefill.status === "absent") return null;
  return prefill.status === "valid" ? `${prefill.value}` : "0";
}

/** Whatever is missing or makes no sense is as on a new form. */
function readForm(given: Fields): CreateForm {
  const strategy = inAnyCase(asText(given.strategy), ENGINE_IDS) ?? "grid";
  return {
    strategy,
    symbol: inAnyCase(asText(given.symbol), CANONICAL_SYMBOLS) ?? "XAUUSD",
    tier: inAnyCase(asText(given.tier), FORM_TIERS) ?? "balanced",
    investmentText: asText(given.investmentText) ?? `${DEFAULT_INVESTMENT}`,
    botName: asText(given.botName) || null,
    params: {
      ...presetParams(strategy, "balanced"),
      ...clearedParams(given.params),
      ...readParams(given.params),
    },
    clientRef: asText(given.clientRef) ?? newClientRef(),
    reviewedAs: asText(given.reviewedAs),
  };
}

/** Those without a number, which a stored form holds as null. */
function clearedParams(given: unknown): EngineParams {
  const cleared = Object.entries(asRecord(given) ?? {}).filter(([, value]) => value === null);
  return Object.fromEntries(cleared.map(([name]) => [name, Number.NaN]));
}

/** All that decides which bot a form makes, the same after it was stored. */
function choicesOf(form: CreateForm): string {
  const params = form.tier === "custom" ? Object.entries(form.params).sort() : null;
  return JSON.stringify([LINKED.map((choice) => form[choice]), form.botName || null, params]);
}

export const isReviewed = (form: CreateForm) => form.reviewedAs === choicesOf(form);

/** Started again as it was, a form leads to the same bot; changed since, it makes another one. */
export function withReview(form: CreateForm): CreateForm {
  if (isReviewed(form)) return form;
  return { ...form, clientRef: newClientRef(), reviewedAs: choicesOf(form) };
}

export function withStrategy(form: CreateForm, strategy: EngineId): CreateForm {
  const botName = strategy === form.strategy ? form.botName : null;
  return { ...form, strategy, botName, tier: "balanced" };
}

/** A grid's own bounds belong to the market they were typed for. */
export function withSymbol(form: CreateForm, symbol: CanonicalSymbol): CreateForm {
  if (symbol === form.symbol) return form;
  const { upperPrice: _upper, lowerPrice: _lower, ...params } = form.params;
  return { ...form, symbol, botName: null, params };
}

/** The user's own parameters begin as those on the screen. */
export function withTier(form: CreateForm, tier: FormTier, price: number | null): CreateForm {
  return { ...form, tier, params: engineParams(form, price) };
}

export function withParam(
  form: CreateForm,
  name: string,
  value: number,
  price: number | null,
): CreateForm {
  return { ...form, tier: "custom", params: { ...engineParams(form, price), [name]: value } };
}

/** What the engine runs with: a grid without bounds of its own reaches around the price. */
export function engineParams(
  { strategy, symbol, tier, params }: CreateForm,
  price: number | null,
): EngineParams {
  const own = tier === "custom" ? params : presetParams(strategy, tier);
  if (strategy !== "grid" || !price || !own.bandPct) return own;
  return { ...gridBounds(price, own.bandPct, defaultDecimals(symbol)), ...own };
}

function presetParams(strategy: EngineId, tier: FormTier): EngineParams {
  return presetsFor(strategy).find((preset) => preset.tier === tier)?.params ?? {};
}
