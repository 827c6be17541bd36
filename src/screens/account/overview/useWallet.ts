import { useRef, useState } from "react";
import type { TextInput } from "react-native";
import { parseWalletAmount } from "../../../bots/wallet/simWallet";
import { useSimWallet } from "../../../bots/wallet/useSimWallet";
import type { WalletProblem } from "../../../bots/wallet/WalletField";
import { useBotsService } from "../../../data/useBotsService";
import { useDataValue } from "../../../data/useData";
import { useOneAtATime } from "../../../platform/requests/useOneAtATime";
import { utcStamp } from "../../../ui/format";

/** How the last change ended. */
type Outcome = "saved" | "savedServer" | "removed";

/** The bot server's balance, where bots live on it, or else the device's; and the form to change it. */
export function useWallet() {
  const provider = useDataValue((data) => data.provider);
  const { mode, wallet } = useBotsService();
  const device = useSimWallet();
  /** NaN for nothing, null while the form is closed. */
  const [typed, setTyped] = useState<number | null>(null);
  const [problem, setProblem] = useState<WalletProblem | null>(null);
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  const { busy, run } = useOneAtATime();
  const field = useRef<TextInput>(null);

  const isUnreachable = mode === "unreachable";
  const servers = mode === "server" ? wallet : null;
  const own = device.wallet;
  const balance = servers?.startingBalanceUsd ?? own?.startingBalance ?? null;
  const setAtMs = servers ? Date.parse(servers.setAt ?? "") : own?.setAtUtc;

  function turn(next: number | null, how: Outcome | null = null) {
    setTyped(next);
    setProblem(null);
    setOutcome(how);
  }

  function refuse(why: WalletProblem) {
    setProblem(why);
    field.current?.focus();
  }

  async function save() {
    if (busy || typed === null) return;
    // Else the device's balance would be set in place of the one that can't be seen.
    if (isUnreachable) return refuse("server");
    if (!servers) {
      const change = device.setStartingBalance(typed);
      return change.ok ? turn(null, "saved") : refuse(change.reason);
    }
    const amount = parseWalletAmount(typed);
    if (!amount.ok) return refuse(amount.reason);
    const result = await run(() => provider.setServerWallet(amount.value));
    if (!result) return;
    if (!result.ok) return refuse(result.code === "active_bots" ? "activeBots" : "server");
    // For when the bots live on the device again.
    device.setStartingBalance(amount.value);
    turn(null, "savedServer");
  }

  return {
    isUnreachable,
    /** The bot server is still to say whether the balance is its own. */
    isAwaited: mode === "checking",
    balance,
    /** What the bot server's balance has left for new bots. */
    free: servers?.balanceUsd ?? null,
    isServers: servers !== null,
    setAt: utcStamp(setAtMs && setAtMs / 1000),
    outcome,
    field,
    typed,
    problem,
    busy,
    startEditing: () => turn(balance ?? Number.NaN),
    close: () => turn(null),
    type(next: number) {
      setTyped(next);
      setProblem(null);
    },
    save,
    /** Only for a balance on the device. */
    remove:
      own && !servers
        ? () => {
            device.clear();
            turn(null, "removed");
          }
        : null,
  };
}
