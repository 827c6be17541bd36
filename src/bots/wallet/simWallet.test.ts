import { beforeEach, expect, test, vi } from "vitest";
import { onAppEvent } from "../../platform/appEvents";
import { browserStore } from "../../platform/stores/browserStore";
import {
  formatWalletAmount,
  parseSimWallet,
  parseWalletAmount,
  SIM_WALLET_EVENT,
  SIM_WALLET_KEY,
  setSimStartingBalance,
} from "./simWallet";

beforeEach(() => localStorage.clear());

test.each([
  [100, 100],
  [250.55, 250.55],
  [10_000_000, 10_000_000],
  [99.99, "tooSmall"],
  [-500, "tooSmall"],
  [10_000_000.01, "tooLarge"],
  [500.123, "notNumber"],
  [Number.NaN, "notNumber"],
  [Number.POSITIVE_INFINITY, "notNumber"],
])("an amount of %d is taken as %s", (typed, expected) => {
  const amount = parseWalletAmount(typed);
  expect(amount.ok ? amount.value : amount.reason).toBe(expected);
});

test("the wallet survives storing, and announces itself", () => {
  const changed = vi.fn();
  const stop = onAppEvent(SIM_WALLET_EVENT, changed);
  const result = setSimStartingBalance(2500, 7);
  const wallet = { v: 1, startingBalance: 2500, currency: "USD", setAtUtc: 7 };
  expect(result).toEqual({ ok: true, wallet });
  expect(parseSimWallet(localStorage.getItem(SIM_WALLET_KEY))).toEqual(wallet);
  expect(changed).toHaveBeenCalledOnce();
  stop();
});

test("a store that refuses the wallet is no success", () => {
  const full = vi.spyOn(browserStore, "set").mockReturnValue(false);
  expect(setSimStartingBalance(500)).toEqual({ ok: false, reason: "storage" });
  full.mockRestore();
});

test.each([
  [{ setAtUtc: -1 }, 0],
  [{ setAtUtc: 1.5 }, 0],
  [{ currency: "EUR" }, null],
  [{ v: 2 }, null],
  [{ startingBalance: 50 }, null],
  [{ startingBalance: "500" }, null],
])("a stored wallet with %j reads with the time %j, or not at all", (fields, setAtUtc) => {
  const stored = { v: 1, startingBalance: 500, currency: "USD", setAtUtc: 3, ...fields };
  expect(parseSimWallet(JSON.stringify(stored))?.setAtUtc ?? null).toBe(setAtUtc);
});

test("amounts are written with groups and cents", () => {
  expect(formatWalletAmount(10_000_000)).toBe("10,000,000.00");
  expect(formatWalletAmount(1234.5)).toBe("1,234.50");
});
