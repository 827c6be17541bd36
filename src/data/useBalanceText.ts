import { useTranslations } from "use-intl";
import { formatWalletAmount, SIM_WALLET_CURRENCY } from "../bots/wallet/simWallet";
import { useSimWallet } from "../bots/wallet/useSimWallet";
import { useBotsService } from "./useBotsService";

/** What bots start with, as far as it is known: the bot server's balance, or else the device's. */
export function useBalanceText(): string {
  const t = useTranslations();
  const { mode, wallet } = useBotsService();
  const own = useSimWallet().wallet;
  if (mode === "unreachable") return t("account.center.unavailable");
  const balance = wallet?.startingBalanceUsd ?? own?.startingBalance;
  if (balance !== undefined) return `${formatWalletAmount(balance)} ${SIM_WALLET_CURRENCY}`;
  return t(mode === "checking" ? "common.loading" : "account.wallet.notSet");
}
