import { beforeEach, expect, test } from "vitest";
import { testSite } from "../platform/requests/testSite";
import { toTradingAccount } from "./tradingAccount";
import {
  followMovedAccounts,
  forgetTradingAccounts,
  refreshTradingAccounts,
  tradingAccounts,
} from "./tradingAccounts";

const ID = `acc_${"0".repeat(26)}`;
const ACCOUNT = { id: ID, kind: "mt4", server: "CPT-Demo", login: 12345678, status: "failed" };
const KINDS = [{ kind: "mt4", servers: [{ name: "CPT-Demo", mode: "demo" }] }];
const CHOSEN = "halvoquin_trading_account_v1";

const LIST = "GET /api/accounts";

beforeEach(() => localStorage.clear());

test.each([
  { id: `acc_${"O".repeat(26)}` },
  { kind: "MT4" },
  { kind: "m" },
  { login: 0 },
  { login: 12.5 },
  { login: "123" },
  { status: "pending" },
  { server: "" },
])("a record with %j is no account", (change) => {
  expect(toTradingAccount({ ...ACCOUNT, ...change })).toBeNull();
});

test.each([
  [{}, { mode: "live", maskedLogin: "1234****", nextRetryInSec: null, everConnected: true }],
  [
    { login: 123, nextRetryInSec: 2.1 },
    { maskedLogin: "123", nextRetryInSec: 3 },
  ],
  [
    { nextRetryInSec: -1, everConnected: false },
    { nextRetryInSec: null, everConnected: false },
  ],
  [
    { status: "connected", nextRetryInSec: 2, everConnected: false, summary: { equity: 1 } },
    { nextRetryInSec: null, everConnected: true, summary: { equity: 1, balance: null } },
  ],
])("a record with %j reads as %j", (change, read) => {
  expect(toTradingAccount({ ...ACCOUNT, ...change })).toMatchObject(read);
});

test("a failed answer keeps the list, and its header still tells the simulation mode", async () => {
  const reply = {
    ok: true,
    enabled: true,
    simulation: "on",
    accounts: [ACCOUNT, {}],
    kinds: KINDS,
  };
  const { answers } = testSite({ [LIST]: reply });
  await refreshTradingAccounts();
  answers[LIST] = { ...reply, kinds: [] };
  await refreshTradingAccounts();
  const headers = { "x-halvoquin-simulation": "practice" };
  answers[LIST] = Response.json({ error: "down" }, { status: 503, headers });
  await refreshTradingAccounts();
  expect(tradingAccounts.get()).toMatchObject({
    loaded: true,
    enabled: true,
    reachable: false,
    simulation: "practice",
    accounts: [{ id: ID }],
    kinds: [{ label: "MT4", servers: [{ name: "CPT-Demo", company: "" }] }],
  });
  expect(localStorage.getItem("halvoquin_simulation_v1")).toBe("practice");
});

test("the chosen account is followed through a move, and forgotten with all others", async () => {
  localStorage.setItem(CHOSEN, "old");
  testSite({ [LIST]: { ok: true, accounts: [ACCOUNT] } });
  await refreshTradingAccounts();
  followMovedAccounts({ other: "new" });
  expect(localStorage.getItem(CHOSEN)).toBe("old");
  followMovedAccounts({ old: "new" });
  expect(localStorage.getItem(CHOSEN)).toBe("new");
  expect(tradingAccounts.get().chosenId).toBe("new");
  forgetTradingAccounts();
  expect(localStorage.getItem(CHOSEN)).toBeNull();
  expect(tradingAccounts.get()).toMatchObject({ accounts: [], chosenId: null });
});
