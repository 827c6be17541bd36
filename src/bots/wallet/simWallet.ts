import { raiseAppEvent } from "../../platform/appEvents";
import { asMilliseconds, asNumber } from "../../platform/fields";
import { oneOf, recordReader } from "../../platform/recordReader";
import { parseJson } from "../../platform/requests/requestJson";
import { roundTo } from "../../platform/roundTo";
import { browserStore } from "../../platform/stores/browserStore";
import { storedJson } from "../../platform/stores/storedJson";
import { formatDecimals } from "../../ui/format";

export const SIM_WALLET_KEY = "halvoquin_sim_wallet_v1";
export const SIM_WALLET_EVENT = "halvoquin:wallet";
export const SIM_WALLET_MIN = 100;
export const SIM_WALLET_MAX = 10_000_000;
export const SIM_WALLET_CURRENCY = "USD" as const;

/** The starting balance that the user chose for simulated bots on this device. */
interface SimWallet {
  v: 1;
  startingBalance: number;
  currency: typeof SIM_WALLET_CURRENCY;
  /** UTC milliseconds; 0 when not known. */
  setAtUtc: number;
}

type WalletAmountProblem = "notNumber" | "tooSmall" | "tooLarge";

type WalletAmount = { ok: true; value: number } | { ok: false; reason: WalletAmountProblem };

export type WalletChange =
  { ok: true; wallet: SimWallet } | { ok: false; reason: WalletAmountProblem | "storage" };

/** No balance has parts of a cent. */
export function parseWalletAmount(value: number): WalletAmount {
  if (!Number.isFinite(value) || value !== roundTo(value, 2)) {
    return { ok: false, reason: "notNumber" };
  }
  if (value < SIM_WALLET_MIN) return { ok: false, reason: "tooSmall" };
  if (value > SIM_WALLET_MAX) return { ok: false, reason: "tooLarge" };
  return { ok: true, value };
}

export function parseSimWallet(text: string | null): SimWallet | null {
  return readWallet(parseJson(text));
}

const readWallet: (value: unknown) => SimWallet | null = recordReader({
  v: oneOf([1]),
  startingBalance: (value) => {
    const amount = parseWalletAmount(roundTo(asNumber(value) ?? Number.NaN, 2));
    return amount.ok ? amount.value : null;
  },
  currency: oneOf([SIM_WALLET_CURRENCY]),
  setAtUtc: (value) => {
    const ms = asMilliseconds(value) ?? 0;
    return Number.isInteger(ms) && ms >= 0 ? ms : 0;
  },
});

/** The wallet on this device; null until the user has chosen a balance. */
export const simWallet = storedJson(SIM_WALLET_KEY, readWallet);

export function setSimStartingBalance(balance: number, nowMs = Date.now()): WalletChange {
  const amount = parseWalletAmount(balance);
  if (!amount.ok) return amount;
  const wallet: SimWallet = {
    v: 1,
    startingBalance: amount.value,
    currency: SIM_WALLET_CURRENCY,
    setAtUtc: nowMs,
  };
  if (!simWallet.set(wallet)) return { ok: false, reason: "storage" };
  raiseAppEvent(SIM_WALLET_EVENT);
  return { ok: true, wallet };
}

export function clearSimWallet(): void {
  browserStore.remove(SIM_WALLET_KEY);
  raiseAppEvent(SIM_WALLET_EVENT);
}

/** "10,000.50". */
export function formatWalletAmount(amount: number): string {
  return formatDecimals(amount, "en-US", 2);
}
