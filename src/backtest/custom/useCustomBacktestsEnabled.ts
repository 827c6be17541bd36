import { type Answer, askAgain } from "../../platform/askAgain";
import { useStore } from "../../platform/createStore";
import { asRecord } from "../../platform/fields";
import { requestJson } from "../../platform/requestJson";

const TIMEOUT_MS = 60_000;

/** Each page asks for itself, until it knows. */
const switches = { strategies: askAgain(askForSwitch), backtest: askAgain(askForSwitch) };

/** Whether the site runs custom backtests, as far as it has said so. */
export function useCustomBacktestsEnabled(page: keyof typeof switches): Answer<boolean> {
  return useStore(switches[page]);
}

async function askForSwitch(signal: AbortSignal): Promise<boolean | null> {
  const path = "/api/backtest/custom";
  const { ok, status, body } = await requestJson(path, { signal, timeoutMs: TIMEOUT_MS });
  // A site in trouble says nothing of what it offers.
  if (body === undefined || status >= 500) return null;
  return ok && asRecord(body)?.enabled === true;
}
