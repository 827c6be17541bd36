import { useStored } from "../../platform/stores/useStored";
import { clearSimWallet, SIM_WALLET_EVENT, setSimStartingBalance, simWallet } from "./simWallet";

/** The device's simulated wallet, kept current. */
export function useSimWallet() {
  return {
    wallet: useStored(simWallet, SIM_WALLET_EVENT),
    setStartingBalance: (balance: number) => setSimStartingBalance(balance),
    clear: clearSimWallet,
  };
}
