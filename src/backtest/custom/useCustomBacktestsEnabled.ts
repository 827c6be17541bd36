import { useEffect } from "react";
import { createStore, useStore } from "../../platform/createStore";
import { asRecord } from "../../platform/fields";
import { requestJson } from "../../platform/requestJson";

const TIMEOUT_MS = 60_000;

/** Each page asks once until the app ends. */
const switches = { strategies: createSwitch(), backtest: createSwitch() };

/** Whether the site runs custom backtests; off until it has said so. */
export function useCustomBacktestsEnabled(page: keyof typeof switches): boolean {
  const { isOn, askOnce } = switches[page];
  useEffect(() => void askOnce(), [askOnce]);
  return useStore(isOn);
}

function createSwitch() {
  const isOn = createStore(false);
  let asked = false;
  const askOnce = async () => {
    if (asked) return;
    asked = true;
    const { ok, body } = await requestJson("/api/backtest/custom", { timeoutMs: TIMEOUT_MS });
    isOn.set(ok && asRecord(body)?.enabled === true);
  };
  return { isOn, askOnce };
}
