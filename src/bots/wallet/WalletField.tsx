import type { ComponentProps } from "react";
import { useTranslations } from "use-intl";
import { NumberField } from "../../ui";
import { formatWalletAmount, SIM_WALLET_MAX, SIM_WALLET_MIN, type WalletChange } from "./simWallet";

const PROBLEM_TEXT = {
  notNumber: "account.wallet.errorNotNumber",
  tooSmall: "account.wallet.errorTooSmall",
  tooLarge: "account.wallet.errorTooLarge",
  storage: "account.profile.errorStorage",
  activeBots: "account.wallet.errorActiveBots",
  // Its answer may be all that got lost.
  server: "createBot.serverUnreachable",
} as const;

/** Why a balance wasn't taken: by this device, or by the bot server. */
export type WalletProblem =
  Extract<WalletChange, { ok: false }>["reason"] | "activeBots" | "server";

interface WalletFieldProps extends Omit<ComponentProps<typeof NumberField>, "hint" | "error"> {
  problem: WalletProblem | null;
  /** The balance is the bot server's. */
  isServers?: boolean;
}

/** Asks for a simulated balance. */
export function WalletField({ problem, isServers = false, ...field }: WalletFieldProps) {
  const t = useTranslations();
  const range = {
    min: formatWalletAmount(SIM_WALLET_MIN),
    max: formatWalletAmount(SIM_WALLET_MAX),
  };
  return (
    <NumberField
      {...field}
      hint={t(isServers ? "account.wallet.serverHelp" : "account.wallet.help", range)}
      error={problem && t(PROBLEM_TEXT[problem], range)}
    />
  );
}
