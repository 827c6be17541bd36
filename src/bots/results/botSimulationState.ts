import type { EngineTimeframe } from "../../engine/engineTimeframe";
import type { SimSummary } from "../../engine/simulation/simSummary";
import type { RunnerOrder } from "../botRecords";
import type { LiveTradingProvider } from "../LiveTradingProvider";

/** What a screen shows of a bot's simulation. */
export interface BotSimulationState {
  status: "idle" | "loading" | "ready" | "unavailable";
  summary: SimSummary | null;
  timeframe: EngineTimeframe | null;
  /** Bot-server bots only: why the last request for the detail failed. */
  serverError?: string | null;
  /** Bot-server bots only: the bot's orders on its trading account. */
  orders?: RunnerOrder[] | null;
}

export const IDLE_SIMULATION: BotSimulationState = {
  status: "idle",
  summary: null,
  timeframe: null,
};

/** What runs of a bot ask of the data provider. */
export type RunProvider = Pick<LiveTradingProvider, "fetchBotDetail" | "recordSimulation">;
