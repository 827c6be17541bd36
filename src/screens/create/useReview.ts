import { useEffect, useRef, useState } from "react";
import { useTranslations } from "use-intl";
import { botHref } from "../../bots/pageLinks";
import { SIM_WALLET_MIN, setSimStartingBalance } from "../../bots/wallet/simWallet";
import type { WalletProblem } from "../../bots/wallet/WalletField";
import { useBotsService } from "../../data/useBotsService";
import { useDataValue } from "../../data/useData";
import { OWNER_CHANGED } from "../../platform/requests/ownerFetch";
import { router } from "../../platform/router/router";
import { useStore } from "../../platform/stores/createStore";
import { useProto } from "../../ui";
import { createErrorText, namedBy } from "./createErrorText";
import { isReviewed } from "./createForm";
import { endDraft, isDrafted } from "./formDraft";
import { forgetRefusal, lastStart, startOf } from "./lastStart";
import type { CreateModel } from "./useCreateModel";

/** The last look before a bot starts, and its start. */
export type Review = ReturnType<typeof useReview>;

export function useReview({ form, noteReview, leaveLink, input, balance }: CreateModel) {
  const t = useTranslations();
  const { toast } = useProto();
  const provider = useDataValue((data) => data.provider);
  const { mode } = useBotsService();
  const [reviewOpen, setReviewOpen] = useState(false);
  const start = startOf(form, useStore(lastStart));
  const creating = start?.result === null;
  // It is open for the form that was read there, not for one that has taken its place since.
  const isCurrent = isReviewed(form);
  if (reviewOpen && !creating && !isCurrent) setReviewOpen(false);
  /** The review is there to say how a start ended. */
  const inSight = useRef(false);
  useEffect(() => {
    inSight.current = reviewOpen && isCurrent;
    return () => {
      inSight.current = false;
    };
  }, [reviewOpen, isCurrent]);
  useEffect(() => forgetRefusal, []);
  const refusal = start?.result?.ok === false ? start.result : null;
  // A refusal stands until what it names is edited.
  const isStanding = start && refusal && namedBy(refusal, start.form) === namedBy(refusal, form);
  const lacksWallet = mode === "server" && balance === null;
  // The same until a try is over, so that nothing moves under a second press.
  const [needsWallet, setNeedsWallet] = useState(lacksWallet);
  if (!creating && needsWallet !== lacksWallet) setNeedsWallet(lacksWallet);
  const [walletDraft, setWalletDraft] = useState(Number.NaN);
  const [walletError, setWalletError] = useState<WalletProblem | null>(null);

  async function confirmStart() {
    // A second press can come before the first one shows.
    if (startOf(form)?.result === null) return;
    lastStart.set(null);
    if (needsWallet) {
      // Once it is saved, there is no field here any more to correct it in.
      if (walletDraft >= SIM_WALLET_MIN && walletDraft < input.investment) {
        lastStart.set({ form, input, result: { ok: false, code: "insufficient_balance" } });
        return;
      }
      const change = setSimStartingBalance(walletDraft);
      setWalletError(change.ok ? null : change.reason);
      if (!change.ok) return;
    }
    lastStart.set({ form, input, result: null });
    leaveLink();
    const result = await provider.createBot(input);
    // The start belonged to an account that was left meanwhile: there is nobody to tell.
    const isLeft = !result.ok && result.code === OWNER_CHANGED;
    if (startOf(form)) lastStart.set(isLeft ? null : { form, input, result });
    if (result.ok) {
      setReviewOpen(false);
      // Whoever has gone on meanwhile, to another page or another bot's form, isn't called back.
      if (isDrafted(form) && router.place.pathname === "/bots/new") {
        endDraft();
        router.push(botHref(result.bot.id));
      } else toast(`${result.bot.name} · ${t("common.running")}`);
    } else if (!isLeft && !inSight.current) {
      toast(createErrorText(t, result));
    }
  }

  return {
    reviewOpen,
    openReview() {
      if (!creating) noteReview();
      forgetRefusal();
      setWalletError(null);
      setReviewOpen(true);
    },
    closeReview: () => setReviewOpen(false),
    serverMode: mode === "server",
    isUnreachable: mode === "unreachable",
    needsWallet,
    walletDraft,
    changeWalletDraft(typed: number) {
      forgetRefusal();
      setWalletDraft(typed);
      setWalletError(null);
    },
    walletError,
    createError: isStanding ? createErrorText(t, refusal) : null,
    creating,
    /** What a start makes; the form can be edited while one is under way. */
    input: creating ? start.input : input,
    confirmStart,
  };
}
