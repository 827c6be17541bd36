import { useEffect, useState } from "react";
import { useLocale, useTranslations } from "use-intl";
import { presetIdOf } from "../../backtest/backtestRow";
import { isHighDrawdown } from "../../backtest/highDrawdown";
import { tierSummary } from "../../backtest/strategyBacktest";
import { useBacktestSummary } from "../../backtest/useBacktestSummary";
import { useStrategyBacktest } from "../../backtest/useStrategyBacktest";
import type { CreateBotInput } from "../../bots/botRecords";
import { PREFILL_CAPITAL_KEY } from "../../bots/createBotLink";
import { useDataValue } from "../../data/useData";
import type { EngineId, FormTier } from "../../engine/catalog";
import { CAPITAL_MAX_USD, CAPITAL_MIN_USD } from "../../engine/catalog/capital";
import { engineTimeframe } from "../../engine/engineTimeframe";
import type { CanonicalSymbol } from "../../market/symbols";
import { onAppEvent } from "../../platform/appEvents";
import { ACCOUNT_LEFT_EVENT } from "../../platform/requests/ownerFetch";
import { router, useSearchParams } from "../../platform/router/router";
import { formatDecimals } from "../../ui/format";
import { capitalLimits, capitalProblem } from "./capitalProblem";
import {
  type CreateForm,
  engineParams,
  openForm,
  withParam,
  withReview,
  withStrategy,
  withSymbol,
  withTier,
} from "./createForm";
import { keepDraft, readDraft } from "./formDraft";
import { paramsProblemOf } from "./paramsProblem";

/** The form of a new bot: what it holds, what is wrong with it and what can be done to it. */
export type CreateModel = ReturnType<typeof useCreateModel>;

export function useCreateModel() {
  const t = useTranslations();
  const locale = useLocale();
  const link = useSearchParams();
  const balance = useDataValue(({ getSimBalance }) => getSimBalance()?.balance ?? null);
  const [linkedCapital] = useState(() => link.get(PREFILL_CAPITAL_KEY));
  const [form, setForm] = useState(() => openForm(link, capitalLimits(balance), readDraft()));
  useEffect(() => keepDraft(form), [form]);
  // Whoever has left an account has taken their draft along.
  useEffect(() => {
    const openAnew = () => setForm(openForm(link, capitalLimits(null), readDraft()));
    return onAppEvent(ACCOUNT_LEFT_EVENT, openAnew);
  }, [link]);
  const [agreed, setAgreed] = useState(false);
  const [agreementError, setAgreementError] = useState(false);

  const { strategy, symbol, tier, investmentText } = form;
  // The price moves a grid's bounds; no other engine's parameters know it.
  const livePrice = useDataValue(({ getQuote }) =>
    strategy === "grid" ? (getQuote(symbol)?.bid ?? null) : null,
  );
  // Bounds don't move under the cursor, from the focus on a field to the next edit.
  const [heldPrice, setHeldPrice] = useState<number | null>(null);
  const price = heldPrice ?? livePrice;
  const spread = useBacktestSummary("mt4")?.spreads[symbol]?.spread ?? null;
  const backtest = useStrategyBacktest();

  const params = engineParams(form, price);
  const paramsProblem = paramsProblemOf(form, params, price, spread);
  const capitalError = capitalProblem(investmentText, linkedCapital, balance);
  const botName = form.botName ?? `${symbol} ${t(`strategy.${strategy}.name`)}`;
  const presetId = tier === "custom" ? "custom" : presetIdOf(strategy, tier);
  const investment = investmentText ? Number(investmentText) : Number.NaN;
  /** A link would fill the form in again on the way back from a detour. */
  const leaveLink = () => router.replace("/bots/new", { scroll: false });
  function edit(next: (held: CreateForm) => CreateForm) {
    setForm(next);
    setHeldPrice(null);
    leaveLink();
  }
  const change = (part: Partial<CreateForm>) => edit((held) => ({ ...held, ...part }));
  const changeCapital = (capital: number) =>
    change({ investmentText: Number.isNaN(capital) ? "" : `${capital}` });

  /** What the bot is created from. */
  const input: CreateBotInput = {
    name: botName.trim() || `${symbol} Bot`,
    strategyId: strategy,
    symbol,
    presetId,
    params: { ...params, investment },
    investment,
    ...(spread !== null && { spread }),
    clientRef: form.clientRef,
  };

  return {
    form,
    noteReview: () => setForm(withReview),
    leaveLink,
    input,
    selectedStrategy: strategy,
    selectedSymbol: symbol,
    selectedTier: tier,
    chooseStrategy: (chosen: EngineId) => edit((held) => withStrategy(held, chosen)),
    setSelectedSymbol: (chosen: CanonicalSymbol) => edit((held) => withSymbol(held, chosen)),
    setSelectedTier: (chosen: FormTier) => edit((held) => withTier(held, chosen, price)),

    botName,
    setBotName: (typed: string) => change({ botName: typed }),

    /** The capital, USD; NaN while none is typed. */
    investment,
    capitalText: (usd: number) => `${(usd || 0).toLocaleString("en-US")}\u00a0${t("common.usd")}`,
    changeCapital,
    capitalErrorText:
      capitalError &&
      t(capitalError, {
        min: formatDecimals(CAPITAL_MIN_USD, locale, 0),
        max: formatDecimals(CAPITAL_MAX_USD, locale, 0),
      }),
    /** The simulated balance, USD; null while none is known. */
    balance,
    handleQuickFill: (percent: number) =>
      changeCapital(Math.floor(((balance ?? 0) * percent) / 100)),

    paramsState: params,
    handleParamChange: (name: string, value: number) =>
      edit((held) => withParam(held, name, value, price)),
    holdPrice: (held: boolean) => setHeldPrice(held ? livePrice : null),
    paramsProblem,
    runTimeframe: engineTimeframe(strategy, params),

    backtest,
    isHighDrawdown: isHighDrawdown(tierSummary(backtest, strategy, tier)),

    agreed,
    agreementError,
    changeAgreed(ticked: boolean) {
      setAgreed(ticked);
      if (ticked) setAgreementError(false);
    },
    canSubmit: !capitalError && !paramsProblem,
    /** Whether the agreement is ticked; asks for it when it isn't. */
    requireAgreement() {
      setAgreementError(!agreed);
      return agreed;
    },
  };
}
