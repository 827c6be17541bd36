import { useEffect, useRef, useState } from "react";
import { useTranslations } from "use-intl";
import type { BotsFailure } from "../../bots/botRecords";
import { botHref } from "../../bots/pageLinks";
import { useBotsService } from "../../bots/useBotsService";
import { setSimStartingBalance } from "../../bots/wallet/simWallet";
import type { WalletProblem } from "../../bots/wallet/WalletField";
import { useDataValue } from "../../data/useData";
import { OWNER_CHANGED } from "../../platform/ownerFetch";
import { router } from "../../platform/router";
import { useProto } from "../../ui";
import { createErrorText, namedBy } from "./createErrorText";
import { endDraftOf } from "./formDraft";
import type { CreateModel } from "./useCreateModel";

/** The last look before a bot starts, and its start. */
export type Review = ReturnType<typeof useReview>;

export function useReview({ form, leaveLink, input, balance }: CreateModel) {
  const t = useTranslations();
  const { toast } = useProto();
  const provider = useDataValue((data) => data.provider);
  const { mode } = useBotsService();
  const [reviewOpen, setReviewOpen] = useState(false);
  /** The review is there to say how a start ended. */
  const inSight = useRef(false);
  useEffect(() => {
    inSight.current = reviewOpen;
    return () => {
      inSight.current = false;
    };
  }, [reviewOpen]);
  const [creating, setCreating] = useState(false);
  const lacksWallet = mode === "server" && balance === null;
  // The same until a try is over, so that nothing moves under a second press.
  const [needsWallet, setNeedsWallet] = useState(lacksWallet);
  if (!creating && needsWallet !== lacksWallet) setNeedsWallet(lacksWallet);
  const [walletDraft, setWalletDraft] = useState(Number.NaN);
  const [walletError, setWalletError] = useState<WalletProblem | null>(null);
  const [refusal, setRefusal] = useState<{ failure: BotsFailure; named: string } | null>(null);
  // Until what it names is edited.
  const isStanding = refusal && refusal.named === namedBy(refusal.failure, form);

  async function confirmStart() {
    if (creating) return;
    setRefusal(null);
    if (needsWallet) {
      const change = setSimStartingBalance(walletDraft);
      setWalletError(change.ok ? null : change.reason);
      if (!change.ok) return;
    }
    setCreating(true);
    leaveLink();
    const result = await provider.createBot(input);
    setCreating(false);
    if (result.ok) {
      setReviewOpen(false);
      const isDrafted = endDraftOf(form.clientRef);
      // Whoever has gone on meanwhile, to another page or another bot's form, isn't called back.
      if (isDrafted && router.place.pathname === "/bots/new") router.push(botHref(result.bot.id));
      else toast(`${result.bot.name} · ${t("common.running")}`);
    } else if (result.code !== OWNER_CHANGED) {
      setRefusal({ failure: result, named: namedBy(result, form) });
      if (!inSight.current) toast(createErrorText(t, result));
    }
  }

  return {
    reviewOpen,
    openReview() {
      setRefusal(null);
      setWalletError(null);
      setReviewOpen(true);
    },
    closeReview: () => setReviewOpen(false),
    serverMode: mode === "server",
    isUnreachable: mode === "unreachable",
    needsWallet,
    walletDraft,
    changeWalletDraft(typed: number) {
      setWalletDraft(typed);
      setWalletError(null);
    },
    walletError,
    createError: isStanding ? createErrorText(t, refusal.failure) : null,
    creating,
    confirmStart,
  };
}
