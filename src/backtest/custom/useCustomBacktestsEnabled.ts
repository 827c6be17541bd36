import { asRecord } from "../../platform/fields";
import { type Answer, askAgain } from "../../platform/requests/askAgain";
import { isLost, requestJson } from "../../platform/requests/requestJson";
import { useStore } from "../../platform/stores/createStore";

const TIMEOUT_MS = 60_000;

/** Each page asks for itself, until it knows. */
const switches = { strategies: askAgain(askForSwitch), backtest: askAgain(askForSwitch) };

/** Whether the site runs custom backtests, as far as it has said so. */
export function useCustomBacktestsEnabled(page: keyof typeof switches): Answer<boolean> {
  return useStore(switches[page]);
}

async function askForSwitch(signal: AbortSignal): Promise<boolean | null> {
  const path = "/api/backtest/custom";
  const reply = await requestJson(path, { signal, timeoutMs: TIMEOUT_MS });
  // A site without them may say so in a page for people.
  if (isLost(reply) && reply.status !== 404) return null;
  return reply.ok && asRecord(reply.body)?.enabled === true;
}
