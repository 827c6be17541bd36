import { useStoredString } from "../../platform/useStoredString";
import {
  clearSimWallet,
  parseSimWallet,
  SIM_WALLET_EVENT,
  SIM_WALLET_KEY,
  setSimStartingBalance,
} from "./simWallet";

/** The device's simulated wallet, kept current. */
export function useSimWallet() {
  const wallet = parseSimWallet(useStoredString(SIM_WALLET_KEY, SIM_WALLET_EVENT));
  return {
    wallet,
    setStartingBalance: (balance: number) => setSimStartingBalance(balance),
    clear: clearSimWallet,
  };
}
