import { useState } from "react";
import { useTranslations } from "use-intl";
import type { CreateBotInput } from "../../bots/botRecords";
import { useBotsService } from "../../bots/botsService";
import { botHref } from "../../bots/pageLinks";
import { newClientRef } from "../../bots/server/createBody";
import { setSimStartingBalance } from "../../bots/wallet/simWallet";
import type { WalletProblem } from "../../bots/wallet/WalletField";
import { useDataValue } from "../../data/useData";
import { router } from "../../platform/router";
import { createErrorText } from "./createErrorText";

/** The last look before a bot starts, and its start. */
export type Review = ReturnType<typeof useReview>;

export function useReview(input: CreateBotInput, hasBalance: boolean) {
  const t = useTranslations();
  const provider = useDataValue((data) => data.provider);
  const { mode } = useBotsService();
  const [reviewOpen, setReviewOpen] = useState(false);
  const [creating, setCreating] = useState(false);
  const lacksWallet = mode === "server" && !hasBalance;
  // The same until a try is over, so that nothing moves under a second press.
  const [needsWallet, setNeedsWallet] = useState(lacksWallet);
  if (!creating && needsWallet !== lacksWallet) setNeedsWallet(lacksWallet);
  const [createError, setCreateError] = useState<string | null>(null);
  const [walletDraft, setWalletDraft] = useState("");
  const [walletError, setWalletError] = useState<WalletProblem | null>(null);
  // The same for every try of this form, so that a try whose answer was lost makes no second bot.
  const [clientRef, setClientRef] = useState(() => newClientRef());

  async function confirmStart() {
    if (creating) return;
    setCreateError(null);
    if (needsWallet) {
      const change = setSimStartingBalance(walletDraft);
      setWalletError(change.ok ? null : change.reason);
      if (!change.ok) return;
    }
    setCreating(true);
    const { place } = router;
    const result = await provider.createBot({ ...input, clientRef });
    setCreating(false);
    if (!result.ok) {
      setCreateError(createErrorText(t, result));
      return;
    }
    setClientRef(newClientRef());
    setReviewOpen(false);
    // Whoever has gone on meanwhile isn't called back.
    if (router.place === place) router.push(botHref(result.bot.id));
  }

  return {
    reviewOpen,
    openReview() {
      setCreateError(null);
      setWalletError(null);
      setReviewOpen(true);
    },
    closeReview: () => setReviewOpen(false),
    serverMode: mode === "server",
    isUnreachable: mode === "unreachable",
    needsWallet,
    walletDraft,
    changeWalletDraft(typed: string) {
      setWalletDraft(typed);
      setWalletError(null);
    },
    walletError,
    createError,
    creating,
    confirmStart,
  };
}
