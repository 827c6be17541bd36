import { asRecord, asText } from "../platform/fields";
import { ownerFetch } from "../platform/requests/ownerFetch";
import { requestJson } from "../platform/requests/requestJson";
import { browserStore } from "../platform/stores/browserStore";
import { createStore } from "../platform/stores/createStore";
import {
  type AccountKind,
  type SimulationMode,
  type TradingAccount,
  toAccountKinds,
  toSimulationMode,
  toTradingAccounts,
} from "./tradingAccount";

export const SIMULATION_HEADER = "x-halvoquin-simulation";

const CHOSEN_ACCOUNT_KEY = "halvoquin_trading_account_v1";
const SIMULATION_KEY = "halvoquin_simulation_v1";

interface TradingAccountsState {
  /** The site has answered. */
  loaded: boolean;
  enabled: boolean;
  reachable: boolean;
  accounts: TradingAccount[];
  kinds: AccountKind[];
  /** The account that manual trading, bots and Pilot are to use. */
  chosenId: string | null;
  /** Null until the site has ever said. */
  simulation: SimulationMode | null;
}

/** No page shows them yet: they are kept current and follow a move, ready for the first that does. */
export const tradingAccounts = createStore<TradingAccountsState>({
  loaded: false,
  enabled: false,
  reachable: true,
  accounts: [],
  kinds: [],
  chosenId: null,
  simulation: null,
});

async function fetchAccounts() {
  const reply = await requestJson("/api/accounts", {
    credentials: "same-origin",
    fetchImpl: ownerFetch,
  });
  const data = asRecord(reply.body);
  if (reply.status !== 200 || data?.ok !== true) {
    const mode = reply.headers?.get(SIMULATION_HEADER) ?? null;
    return {
      ok: false,
      error: asText(data?.error) ?? "unavailable",
      status: reply.status,
      body: reply.body ?? null,
      simulation: mode === null ? null : toSimulationMode(mode),
    } as const;
  }
  return {
    ok: true,
    enabled: data.enabled === true,
    simulation: toSimulationMode(data.simulation),
    accounts: toTradingAccounts(data.accounts),
    kinds: toAccountKinds(data.kinds),
  } as const;
}

let requests = 0;

/** Asks the site again; the answer to an older question is dropped. */
export async function refreshTradingAccounts(): Promise<void> {
  const request = ++requests;
  const answer = await fetchAccounts();
  if (request !== requests) return;

  const state = tradingAccounts.get();
  const storedMode = browserStore.get(SIMULATION_KEY);
  const before = state.simulation ?? (storedMode === null ? null : toSimulationMode(storedMode));
  const simulation = answer.simulation ?? before;
  if (simulation !== null && simulation !== before) browserStore.set(SIMULATION_KEY, simulation);

  const common = { loaded: true, reachable: answer.ok, chosenId: readChosenId(), simulation };
  if (answer.ok) {
    const { enabled, accounts } = answer;
    const kinds = answer.kinds.length > 0 ? answer.kinds : state.kinds;
    tradingAccounts.set({ ...common, enabled, accounts, kinds });
  } else {
    // Only a site with trading accounts says its mode while it refuses.
    const enabled = state.enabled || answer.simulation !== null;
    tradingAccounts.set({ ...state, ...common, enabled });
  }
}

/** Keeps the chosen account chosen under the id that it has after a move. */
export function followMovedAccounts(newIds: Record<string, string>): void {
  const newId = newIds[readChosenId() ?? ""];
  if (!newId) return;
  browserStore.set(CHOSEN_ACCOUNT_KEY, newId);
  tradingAccounts.set({ ...tradingAccounts.get(), chosenId: newId });
}

/** Forgets the accounts of a user who has left; an answer on its way would still hold them. */
export function forgetTradingAccounts(): void {
  requests += 1;
  browserStore.remove(CHOSEN_ACCOUNT_KEY);
  tradingAccounts.set({ ...tradingAccounts.get(), accounts: [], chosenId: null });
}

const readChosenId = () => browserStore.get(CHOSEN_ACCOUNT_KEY);
