import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createStore } from "../../platform/stores/createStore";
import type { BotDetail } from "../LiveTradingProvider";
import { IDLE_SIMULATION } from "../results/botSimulationState";
import { deviceBot, SUMMARY_FIGURES } from "../testBots";
import { followServerBot } from "./followServerBot";
import { readSimSummary } from "./readSimSummary";

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const summary = readSimSummary({ ...SUMMARY_FIGURES, timeframe: "M15" });

function follow(...details: Partial<BotDetail>[]) {
  const state = createStore(IDLE_SIMULATION);
  const fetchBotDetail = vi.fn(async () => {
    const detail = { ok: true, bot: deviceBot(), summary: null, orders: [], ...details.shift() };
    return detail as BotDetail;
  });
  const recordSimulation = vi.fn();
  const stop = followServerBot("bot_one", { fetchBotDetail, recordSimulation }, state);
  return { state, fetchBotDetail, recordSimulation, stop };
}

test("a first run is asked for after seven seconds, then every fifteen", async () => {
  const { state, fetchBotDetail, recordSimulation } = follow({}, { summary });
  await vi.advanceTimersByTimeAsync(6999);
  expect(state.get()).toMatchObject({ status: "loading", serverError: null });
  await vi.advanceTimersByTimeAsync(1);
  expect(state.get()).toMatchObject({ status: "ready", summary, timeframe: "M15", orders: [] });
  expect(recordSimulation).toHaveBeenCalledOnce();
  await vi.advanceTimersByTimeAsync(8000);
  expect(fetchBotDetail).toHaveBeenCalledTimes(3);
  await vi.advanceTimersByTimeAsync(15_000);
  expect(fetchBotDetail).toHaveBeenCalledTimes(4);
});

test("a second failure in a row keeps what is shown and says why", async () => {
  const failed = { ok: false, code: "unavailable" } as const;
  const { state, stop, fetchBotDetail } = follow(failed, { summary }, failed, failed);
  await vi.advanceTimersByTimeAsync(2500);
  expect(state.get()).toMatchObject({ status: "ready", serverError: null });
  await vi.advanceTimersByTimeAsync(12_500);
  expect(state.get().serverError).toBeNull();
  await vi.advanceTimersByTimeAsync(2500);
  expect(state.get()).toMatchObject({ status: "ready", summary, serverError: "unavailable" });
  stop();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(fetchBotDetail).toHaveBeenCalledTimes(4);
});
